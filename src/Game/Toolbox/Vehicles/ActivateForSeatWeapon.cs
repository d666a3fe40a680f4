namespace Game;

/// <summary>Shows for each weapon of a seat its own object while that weapon is the active one.</summary>
public sealed class ActivateForSeatWeapon : Component
{
    public Seat? seat;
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
