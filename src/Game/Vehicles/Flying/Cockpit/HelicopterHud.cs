namespace Game;

/// <summary>The helicopter's instruments on the screen in front of its pilot: speed, climb, altitude, and lamps for hovering and flares.</summary>
public sealed class HelicopterHud : Component
{
    public Helicopter? helicopter;
    public PlaneHud.Indicator autoHover = new(), countermeasureIndicator = new();
    public Text? horizontalSpeedText, verticalSpeedText, altitudeText;

    protected override void OnCreated()
    {
        autoHover.getValueDelegate = () => FpsActorController.instance is { IsAlive: true, helicopterAutoHoverEnabled: true };
        countermeasureIndicator.getValueDelegate = () => helicopter!.CountermeasuresAreReady();
    }

    protected override void OnFrame()
    {
        autoHover.Update();
        countermeasureIndicator.Update();
        var velocity = helicopter!.Velocity();
        horizontalSpeedText!.Value = PlaneHud.FormatValueString(velocity.ToGround().Length());
        verticalSpeedText!.Value = PlaneHud.FormatValueString(velocity.Y);
        altitudeText!.Value = PlaneHud.FormatValueString(helicopter.altitude);
    }
}
