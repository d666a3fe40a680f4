using static Game.KestinInput;

namespace Game;

/// <summary>Photo mode: the HUD and all markers are hidden, and of the player's keys only those that move the camera work.</summary>
public sealed class Viewfinder : FrontScreen
{
    private static Viewfinder? instance;

    /// <summary>The parts of the HUD that were hidden for the photo, and come back afterwards.</summary>
    private readonly List<Canvas> putAway = [];

    public static bool IsOpen => FpsActorController.instance is { IsAlive: true, inPhotoMode: true };
    public override bool IsShown => IsOpen;
    public override bool StopsBattle => true;

    public override bool Leaves(KeyBinds key) => key is KeyBinds.Horizontal or KeyBinds.Vertical or KeyBinds.Lean or KeyBinds.AimX or KeyBinds.AimY;

    /// <summary>Ends photo mode. A match can end in the moment in which it begins, and nobody would get past the stopped victory screen.</summary>
    public override void GiveWay()
    {
        if (IsOpen)
            FpsActorController.instance!.DisablePhotoMode();
    }

    protected override void OnCreated() => instance = this;

    /// <summary>Begins photo mode: hides the HUD and all markers, so that only the battle is seen.</summary>
    public static void Open()
    {
        if (!instance)
            return;
        foreach (var canvas in instance.Transform.Root.Object.GetAllInChildren<Canvas>())
        {
            // Screens keep their canvas: others see by it that a screen is open, even before the player sees it.
            if (!canvas.Enabled || canvas.Get<FrontScreen>())
                continue;
            canvas.Enabled = false;
            instance.putAway.Add(canvas);
        }
    }

    public static void Close()
    {
        if (!instance)
            return;
        foreach (var canvas in instance.putAway)
            canvas.Enabled = true;
        instance.putAway.Clear();
    }

    [ResetsStatics]
    private static void Reset() => instance = null;
}
