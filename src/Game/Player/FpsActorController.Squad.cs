/*
 * Holds the squad last handed to OnAssignedToSquad, which OnFrame updates once a frame, while
 * calls and orders go on unchanged to the leader object that the constructor makes.
 */
namespace Game;

/// <summary>Manages the player's own squad. <see cref="SquadLeader"/> gives it orders.</summary>
public sealed partial class FpsActorController
{
    /// <summary>
    /// While this is null, OnFrame skips the squad's update and LeaveCurrentSeat lets out the
    /// player alone.
    /// </summary>
    [State] public Squad? playerSquad;

    public override Squad? GetSquad() => playerSquad;
    public override bool IsOnPlayerSquad() => true;
    public override bool IsGroupedUp() => false;
    public override void OnAssignedToSquad(Squad squad) => playerSquad = squad;
    public override void OnDroppedFromSquad() { }
    public override void ChangeToSquad(Squad squad) { }

    public bool CallToSquad() => leader.CallToSquad();
    internal Actor? SoldierToCall(float range) => leader.SoldierToCall(range);
    public void SquadOrderGoto(Vector3 point) => leader.SquadOrderGoto(point);
    public void SquadOrderAttack(SpawnPoint point) => leader.SquadOrderAttack(point);
    public void SquadOrderDefend(SpawnPoint point) => leader.SquadOrderDefend(point);
    public void SquadOrderRegroup() => leader.SquadOrderRegroup();
    public void SquadOrderEnterVehicle(Vehicle vehicle) => leader.SquadOrderEnterVehicle(vehicle);
}
