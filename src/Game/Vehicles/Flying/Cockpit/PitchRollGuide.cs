namespace Game;

/// <summary>A mark in a cockpit that stays level and turns only with the heading. It shows the pilot how his aircraft pitches and rolls.</summary>
[ForAuthors("Vehicles")]
public sealed class PitchRollGuide : Component
{
    protected override void OnLateFrame()
    {
        if (Transform.Parent is { IsAlive: true } parent)
            Transform.Angles = new Vector3(0, parent.Angles.Y, 0);
    }
}
