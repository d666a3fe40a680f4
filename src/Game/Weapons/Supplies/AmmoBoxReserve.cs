namespace Game;

/// <summary>Ammunition that a kicked soldier has lost, for the player to pick up.</summary>
public sealed class AmmoBoxReserve : ItemPickup
{
    protected override bool Pickup() => ActorManager.instance.player!.ResupplyAmmo();
}
