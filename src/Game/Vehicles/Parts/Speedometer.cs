namespace Game;

/// <summary>Shows the forward speed of a physical body, usually in kilometres per hour.</summary>
[ForAuthors("Vehicles")]
public sealed class Speedometer : Component
{
    /// <summary>The body whose speed is shown. If none is set, it is the vehicle's.</summary>
    public Rigidbody? target;
    /// <summary>What a speed of one metre per second is shown as.</summary>
    public float multiplier = 3.6f;
    private Text? text;

    protected override void OnCreated()
    {
        text = Get<Text>();
        if (!target)
            target = GetInParents<Rigidbody>(includeInactive: true);
    }

    protected override void OnFrame()
    {
        try
        {
            text!.Value = Math.Abs((int)(target!.Transform.ToLocalDirection(target.Velocity).Z * multiplier)).ToString();
        }
        catch (NullReferenceException missing)
        {
            ModManager.HandleModException(missing);
        }
    }
}
