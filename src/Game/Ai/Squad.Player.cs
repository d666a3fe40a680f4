/*
 * Regroup and Ungroup only switch the flag shouldFollow; the orders about places and vehicles
 * leave the squad as it is.
 */
namespace Game;

public sealed partial class Squad
{
    public void PlayerOrderMoveTo(Vector3 point) { }
    public bool PlayerOrderEnterVehicle(Vehicle vehicle) => false;
    public void PlayerOrderExitVehicle(Vehicle vehicle) { }
    public void PlayerSquadTakeOverSquadVehicle(Vehicle vehicle) { }
    public void Regroup() => shouldFollow = true;
    public void Ungroup() => shouldFollow = false;
}
