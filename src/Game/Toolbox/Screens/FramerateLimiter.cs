namespace Game;

/// <summary>Keeps a scene without a battle from running faster than the display shows it.</summary>
public sealed class FramerateLimiter : Component
{
    protected override void OnStarted() => FramePace.Limit = Math.Clamp(Display.RefreshRate, 30, 200);
}
