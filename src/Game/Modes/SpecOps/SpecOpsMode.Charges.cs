/*
 * UpdateChargePrompt runs each frame, even when no mission is running. It takes the locked vehicle
 * that VehicleBeforePlayer finds, shows or hides the prompt to match, and passes the vehicle to
 * SpawnC4 when the use key is pressed. SpawnC4 starts the cooldown but does not check it; the
 * prompt does that through C4IsReady.
 */
using static Game.KestinInput;

namespace Game;

/// <summary>Lets the player plant explosives on the vehicles that he has to destroy.</summary>
public sealed partial class SpecOpsMode
{
    public const float SABOTAGE_VEHICLE_C4_TIMER = 30;
    private const float FACING_SABOTAGE_VEHICLE_MAX_RANGE = 2, DAMAGE_OF_CHARGE = 2;
    private const int FACING_SABOTAGE_VEHICLE_RAY_MASK = Masks.Solid;

    public LateTemplate? c4ProjectilePrefab;
    /// <summary>The text that tells the player which key plants a charge, while he stands in front of a vehicle to be destroyed.</summary>
    public Text? plantC4Text;
    /// <summary>
    /// Lasts 32 seconds, two more than the delay of a charge, so the planted charge is due to go
    /// off before the next prompt.
    /// </summary>
    private TimedAction c4CooldownAction = new(SABOTAGE_VEHICLE_C4_TIMER + 2);

    public bool C4IsReady() => c4CooldownAction.TrueDone();

    public RemoteDetonatedProjectile SpawnC4(Vector3 position, Quaternion rotation, Vehicle targetVehicle, Actor source)
    {
        var charge = c4ProjectilePrefab!.Copy(null, position, rotation).Get<RemoteDetonatedProjectile>()!;
        charge.Object.Add(new TimedDetonation { delay = SABOTAGE_VEHICLE_C4_TIMER });
        // Scales with the target: a vehicle with a maximum health of 1000 gets a charge of 2000.
        charge.configuration.damage = DAMAGE_OF_CHARGE * targetVehicle.maxHealth;
        charge.source = source;
        charge.StartTravelling();
        c4CooldownAction.Start();
        dialog.OnC4Planted();
        return charge;
    }

    private void UpdateChargePrompt()
    {
        // Without a running mission or during the cooldown the target is null, which also hides
        // the text.
        var target = gameIsRunning && C4IsReady() ? VehicleBeforePlayer() : null;
        if (plantC4Text)
            plantC4Text.Object.SetActive(target);
        if (target is { IsAlive: true } vehicle && GetButtonDown(KeyBinds.Use))
            SpawnC4(FpsActorController.instance!.fpCamera.Transform.Position, FpsActorController.instance.fpCamera.Transform.Rotation, vehicle, FpsActorController.instance.actor);
    }

    private static Vehicle? VehicleBeforePlayer()
    {
        var player = FpsActorController.instance;
        if (!player || !player.fpCamera.Enabled || player.actor.dead || player.actor.IsSeated() || player.actor.fallenOver)
            return null;
        var eye = player.fpCamera.Transform;
        // The ray stops at the first solid thing, so a wall in between hides the vehicle.
        return Physics.Raycast(eye.Position, eye.Forward, out var hit, FACING_SABOTAGE_VEHICLE_MAX_RANGE, FACING_SABOTAGE_VEHICLE_RAY_MASK)
            && hit.Body is { IsAlive: true } body && body.Get<Vehicle>() is { IsAlive: true, isLocked: true, dead: false } vehicle ? vehicle : null;
    }
}
