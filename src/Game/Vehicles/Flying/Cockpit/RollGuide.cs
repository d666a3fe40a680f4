namespace Game;

/// <summary>A mark in a cockpit that follows pitch and heading and never rolls.</summary>
public sealed class RollGuide : Component
{
    protected override void OnLateFrame() => Transform.Angles = Transform.Parent!.Angles with { Z = 0 };
}
