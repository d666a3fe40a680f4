namespace Game;

/// <summary>Ammunition that a soldier drops when he is kicked. The player can pick it up.</summary>
public sealed class AmmoBoxReserve : ItemPickup
{
    protected override bool Pickup() => ActorManager.instance.player!.ResupplyAmmo();
}
