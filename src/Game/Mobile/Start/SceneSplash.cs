namespace Game;

/// <summary>Plays the film at the start of the game, then shows the title screen. Any key or click skips the film.</summary>
public sealed class SceneSplash : Component
{
    /// <summary>Whether the film is played. If null, this depends on the machine: without a graphics card the film would be too slow.</summary>
    public static bool? ShowsFilm { get; set; }

    /// <summary>The content path of the landscape in which the film plays.</summary>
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
