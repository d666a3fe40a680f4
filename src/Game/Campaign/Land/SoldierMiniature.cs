namespace Game;

/// <summary>A battalion on the map.</summary>
public sealed class SoldierMiniature : Component
{
    public LevelClickable level = null!;
    public int team;
    public bool isPickedUp;
    /// <summary>It has acted and rests until the turn ends.</summary>
    public bool isTapped;

    /// <returns>False when the place is full; then the battalion stays where it was.</returns>
    public bool SetLevel(LevelClickable to)
    {
        if (!to.HasEmptySoldierSlot())
            return false;
        if (level)
            level.RemoveSoldier(this);
        to.AddSoldier(this);
        level = to;
        return true;
    }

    public void SetTapped(bool tapped) => isTapped = tapped;
    public void PickUp() => isPickedUp = true;
    public void SetDown() => isPickedUp = false;

    public void Die()
    {
        level.RemoveSoldier(this);
        Object.Destroy();
    }
}
