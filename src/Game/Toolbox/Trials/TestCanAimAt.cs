namespace Game;

/// <summary>For test scenes: draws a line from a mounted weapon to here, green where it can aim at this place and red where it cannot.</summary>
public sealed class TestCanAimAt : Component
{
    public MountedWeapon? weapon;

    protected override void OnFrame()
    {
        var place = Transform.Position;
        if (weapon)
            DebugLines.Draw(weapon.CurrentMuzzle().Position, place, weapon.CanAimAt(place) ? new Color(0, 1, 0) : new Color(1, 0, 0));
    }
}
