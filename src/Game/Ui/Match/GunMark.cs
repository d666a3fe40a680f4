/*
 * Each late frame the mark asks WithoutSights for a gun that needs it, lets WhereItStrikes follow
 * the shot's path in short straight pieces, and has IsSeen turn the result into a place on the
 * screen. If any of these fails, the image is switched off. It runs just after the main camera's
 * step, so that it projects with the view of the same frame.
 */
namespace Game;

/// <summary>
/// Marks where the next shot of the player's vehicle would hit. Shown only while he has no sights to aim with, because he looks from outside
/// or through a window.
/// </summary>
[Order(LateFrame = FrameOrder.LateMainCamera + 1)]
public sealed class GunMark : Component
{
    private const int STEPS = 40;
    /// <summary>
    /// Distance after which the search stops, except for bombs. It is tested before each step, so
    /// the last step may pass it.
    /// </summary>
    private const float FAR = 400;
    private Image mark = null!;

    protected override void OnCreated() => mark = Get<Image>()!;

    protected override void OnLateFrame()
    {
        // Needs a value here because IsSeen, which fills it, is skipped when there is no gun.
        var place = default(Vector3);
        var gun = IngameUi.IsShown && IngameUi.Player is { IsAlive: true, dead: false, seat: { IsAlive: true } seat } ? WithoutSights(seat) : null;
        mark.Enabled = gun && IsSeen(WhereItStrikes(gun, gun.user ? gun.user.Velocity() : default), out place);
        if (mark.Enabled)
            Transform.Position = place;
    }

    private static MountedWeapon? WithoutSights(Seat seat) =>
        seat.activeWeapon is MountedWeapon { IsAlive: true, configuration.projectilePrefab.IsAlive: true } gun and not Mortar
        && (!gun.hasSights || FpsActorController.instance!.UseThirdPersonVehicleCamera()) ? gun : null;

    private static bool IsSeen(Vector3 target, out Vector3 place)
    {
        place = default;
        var camera = FpsActorController.ActiveCamera;
        // A point behind the camera would otherwise be projected onto the screen as if it lay
        // ahead.
        if (!camera || Vector3.Dot(target - camera.Transform.Position, camera.Transform.Forward) <= 0)
            return false;
        place = camera.WorldToScreen(target) with { Z = 0 };
        return true;
    }

    /// <summary>The point where a shot would hit the ground or water; if there is nothing within range, a point far along its path.</summary>
    internal static Vector3 WhereItStrikes(MountedWeapon gun, Vector3 ownVelocity)
    {
        var shot = gun.configuration.projectilePrefab!.Get<Projectile>()!.configuration;
        // The path starts in the middle of all muzzles, so the mark does not jump from side to
        // side as the barrels take turns; only the direction comes from the current one.
        var place = Middle(gun.configuration.muzzles);
        var velocity = gun.CurrentMuzzle().Forward * shot.speed + (shot.inheritVelocity ? ownVelocity : default);
        var (seconds, flown) = (shot.lifetime / STEPS, 0f);
        var water = WaterLevel.GetHeight();
        for (var i = 0; i < STEPS && (flown < FAR || gun.isBomb); i++)
        {
            // Half a step of gravity gives the exact fall under constant acceleration, and the
            // full step is added to the velocity below. With gravity -10 and 0.25 seconds, the
            // first step drops a level shot by 0.3125.
            var step = (velocity + gun.projectileGravity * (seconds / 2)) * seconds;
            var length = step.Length();
            var strikes = Physics.Raycast(new Ray(place, step), out var hit, length, Masks.Level);
            var end = strikes ? hit.Point : place + step;
            // Tested before the ground, because a hit on the bed under water must still give the
            // surface. From height 6 to -2 with water at 0, the crossing is at 6 / 8 = 0.75 of the
            // piece.
            if (place.Y > water && end.Y < water)
                return Vector3.Lerp(place, end, (place.Y - water) / (place.Y - end.Y));
            if (strikes)
                return end;
            place = end;
            velocity += gun.projectileGravity * seconds;
            flown += length;
        }
        return place;
    }

    /// <summary>
    /// Needs at least one muzzle, since the sum is divided by their number.
    /// </summary>
    private static Vector3 Middle(Transform[] muzzles)
    {
        var sum = Vector3.Zero;
        foreach (var muzzle in muzzles)
            sum += muzzle.Position;
        return sum / muzzles.Length;
    }
}
