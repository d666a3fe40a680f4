namespace Game;

/// <summary>Shows the film with which the game begins, and passes on to the title. Any key or click leads there at once.</summary>
public sealed class SceneSplash : Component
{
    /// <summary>Whether the film is shown. Null: only where a graphics card draws it, because a processor would take too long.</summary>
    public static bool? ShowsFilm { get; set; }

    /// <summary>Content path of the land on which the film plays.</summary>
    public string land = "";
    private bool isLeft;

    protected override void OnStarted() => Run(GoOn());

    protected override void OnFrame() => isLeft |= Input.AnyKeyDown;

    private IEnumerator<Wait> GoOn()
    {
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;
        if (ShowsFilm ?? (Window.Gl is not null && !Quality.IsSlow))
        {
            ShowsFilm = false;      // once is enough
            var film = Get<GotoMenu>()!;
            film.loadingIndicator.Switch(true);
            MainMenu.ChangeBgm(0);
            yield return Wait.Frame;
            MenuLand.Make(land);
            yield return Wait.Until(() => isLeft || Terrain.Active.Count > 0);
            GamePreview.UpdatePreview(takesPicture: false);
            ReadAhead.Begin(LateTemplate.Unread);       // loads what comes next while the film plays
            film.loadingIndicator.Switch(false);
            Get<Splash>()!.Enabled = true;
            for (var end = Clock.Time + film.duration; !isLeft && Clock.Time < end;)
                yield return Wait.Frame;
            MenuLand.HandOn();
        }
        Scenes.LoadInSteps("GameLogin");
    }

    [ResetsStatics]
    private static void Reset() => ShowsFilm = null;
}
