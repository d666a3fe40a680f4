namespace Game;

/// <summary>Follows pitch and heading and never rolls.</summary>
public sealed class RollGuide : Component
{
    protected override void OnLateFrame() => Transform.Angles = Transform.Parent!.Angles with { Z = 0 };
}
