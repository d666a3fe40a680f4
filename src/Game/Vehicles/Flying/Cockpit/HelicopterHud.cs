/*
 * Copies the helicopter's state to two lamps and three texts in each frame. The lamps ask
 * delegates that OnCreated sets, which must happen before their first Update.
 */
namespace Game;

/// <summary>The instruments that a helicopter's pilot sees on his screen: speed, climb rate, altitude, and lamps for hovering and flares.</summary>
[ForAuthors("Vehicles")]
public sealed class HelicopterHud : Component
{
    public Helicopter helicopter = null!;
    public PlaneHud.Indicator autoHover = new(), countermeasureIndicator = new();
    public Text horizontalSpeedText = null!, verticalSpeedText = null!, altitudeText = null!;

    protected override void OnCreated()
    {
        // Hovering is read from the player's controller, not the helicopter; without a living
        // controller the lamp is off.
        autoHover.getValueDelegate = () => FpsActorController.instance is { IsAlive: true, helicopterAutoHoverEnabled: true };
        countermeasureIndicator.getValueDelegate = () => helicopter.CountermeasuresAreReady();
    }

    protected override void OnFrame()
    {
        autoHover.Update();
        countermeasureIndicator.Update();
        var velocity = helicopter.Velocity();
        horizontalSpeedText.Value = PlaneHud.FormatValueString(velocity.ToGround().Length());
        // Negative while sinking: -2.5 shows as -2, because halves round to even.
        verticalSpeedText.Value = PlaneHud.FormatValueString(velocity.Y);
        altitudeText.Value = PlaneHud.FormatValueString(helicopter.altitude);
    }
}
