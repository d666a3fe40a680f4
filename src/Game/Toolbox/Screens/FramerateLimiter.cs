namespace Game;

/// <summary>Keeps a scene without a battle, such as a menu, from running faster than the display can show.</summary>
[ForAuthors("Screens")]
public sealed class FramerateLimiter : Component
{
    protected override void OnStarted() => FramePace.Limit = Math.Clamp(Display.RefreshRate, 30, 200);
}
