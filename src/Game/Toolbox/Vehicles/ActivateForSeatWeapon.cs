namespace Game;

/// <summary>Shows an object for each weapon of a seat while that weapon is the chosen one: a lamp, a sight, another barrel.</summary>
[ForAuthors("Vehicles")]
public sealed class ActivateForSeatWeapon : Component
{
    public Seat? seat;
    /// <summary>One object for each of the seat's weapons, in their order; a place may stay empty.</summary>
    public List<SceneObject?> objects = [];

    protected override void OnLateFrame()
    {
        if (!seat || !seat.IsOccupied())
            return;
        for (var i = 0; i < Math.Min(seat.weapons.Length, objects.Count); i++)
            if (objects[i] is var target && target)
                target.SetActive(seat.weapons[i] == seat.activeWeapon);
    }
}
