namespace Game;

/// <summary>A mark in a cockpit that follows the aircraft's pitch and heading but does not roll.</summary>
[ForAuthors("Vehicles")]
public sealed class RollGuide : Component
{
    protected override void OnLateFrame()
    {
        if (Transform.Parent is { IsAlive: true } parent)
            Transform.Angles = parent.Angles with { Z = 0 };
    }
}
