namespace Game;

/// <summary>Draws a line from a mounted weapon to its object: green where the weapon can aim at it, red where it cannot.</summary>
[ForAuthors("Trials")]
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
