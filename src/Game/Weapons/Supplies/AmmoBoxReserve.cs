namespace Game;

/// <summary>Rounds on the ground that were shaken out of somebody.</summary>
public sealed class AmmoBoxReserve : ItemPickup
{
    protected override bool Pickup() => ActorManager.instance.player!.ResupplyAmmo();
}
