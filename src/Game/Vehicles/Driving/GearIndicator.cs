/*
 * Looks up its car and text once, then writes the car's gear state into the text in each frame.
 */
namespace Game;

/// <summary>Shows the current gear on the dashboard.</summary>
[ForAuthors("Vehicles")]
public sealed class GearIndicator : Component
{
    public string forward = "FWD", reverse = "REV", neutral = "-";
    private ArcadeCar? car;
    private Text? text;

    protected override void OnCreated()
    {
        car = GetInParents<ArcadeCar>(includeInactive: true);
        text = Get<Text>();
    }

    protected override void OnFrame()
    {
        // Changing gears is tested first, so it hides the direction even in reverse.
        if (car && text)
            text.Value = car.IsChangingGears() ? neutral : car.inReverseGear ? reverse : forward;
    }
}
