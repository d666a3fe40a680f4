/*
 * Follows one vehicle with a mark; SetVehicle must run before the first late frame, because a mark
 * without a vehicle destroys itself there. Later frames colour it, then the base class asks
 * IsVisible and moves it.
 */
namespace Game;

/// <summary>A vehicle or turret on the map, until it is destroyed.</summary>
public sealed class VehicleBlip : MinimapBlip
{
    public const float BASE_BLIP_SCALE = 2;
    private static readonly Color unowned = new(0.5f, 0.5f, 0.5f);

    public Vehicle? vehicle;

    public void SetVehicle(Vehicle followed)
    {
        vehicle = followed;
        image!.Texture = followed.blip;
        // Multiplies the scale already there, so a second call enlarges the mark again: blipScale
        // 1.5 triples it each time.
        image.Transform.LocalScale *= followed.blipScale * BASE_BLIP_SCALE;
    }

    public override Vector3 GetWorldPosition() => vehicle!.Transform.Position;
    public override float GetYAngle() => vehicle!.Transform.Angles.Y;

    public override bool IsVisible()
    {
        var (own, isMarked) = (GameManager.PlayerTeam(), GameManager.IsSpectating() || !vehicle!.highlightAction.TrueDone());
        if (vehicle!.isTurret)
            return !vehicle.IsEmpty() && (isMarked || vehicle.ownerTeam == own);
        if (vehicle.dead)
            return false;
        if (isMarked || vehicle.ownerTeam == own || !vehicle.spawner)
            return true;
        if (vehicle.ownerTeam == -1 && vehicle.spawner.lastSpawnedVehicleHasBeenUsed)
            return true;
        // What is left, an enemy's or an unused vehicle, shows only while its spawner's point
        // belongs to the player's side.
        return vehicle.spawner.spawnPoint && vehicle.spawner.spawnPoint.owner == own;
    }

    protected override void OnLateFrame()
    {
        // Comes before the frame limit, so a dead vehicle's mark goes without waiting for it.
        if (!vehicle || vehicle.dead)
        {
            Object.SetActive(false);
            Object.Destroy();
            return;
        }
        if (!MinimapUi.MovesMarks)
            return;
        image!.Color = vehicle.ownerTeam == -1 ? unowned : Paint(vehicle.ownerTeam, vehicle.claimingSquad?.HasPlayerLeader() ?? false);
        base.OnLateFrame();
    }
}
