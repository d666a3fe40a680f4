/*
 * Checks mortar fire twice over: once as bare arithmetic, once with a manned turret in a running
 * scene. The first test takes a launch velocity from Mortar and flies it by hand in small steps.
 * The second asks the mortar for its target position, fires, and compares that with the shell's
 * last active position.
 */
namespace Game.Tests;

/// <summary>Shells that go up and come down where they are meant to.</summary>
public sealed class MortarTests : Yard
{
    [Theory]
    [InlineData(0, 0, 80, 60, 0)]
    [InlineData(0, 0, 250, 60, 0)]
    [InlineData(5, 30, 120, 60, 0)]         // onto a hill
    [InlineData(5, -40, 60, 60, 0)]
    [InlineData(0, 0, 0, 60, 0)]            // straight up
    [InlineData(0, 90, 50, 60, 30)]         // higher than it climbs: it drops beside
    public void It_lands_on_its_target(float muzzle, float height, float distance, float climb, float tolerance)
    {
        const float gravity = -9.81f;
        // Time to climb and the launch speed follow from the height: for 60, about 3.5 seconds and
        // 34.3 upwards.
        var top = MathF.Sqrt(-2 * climb / gravity);
        // The factors 0.6 and 0.8 keep the horizontal length equal to distance: 80 becomes 48 and
        // 64.
        var (from, to) = (new Vector3(3, muzzle, 7), new Vector3(3 + distance * 0.6f, height, 7 + distance * 0.8f));
        var velocity = Mortar.CalculateProjectileVelocity(from, to, climb, top, -gravity * top, gravity);
        Assert.True(float.IsFinite(velocity.Length()));
        var place = from;
        // Rising counts as flying, so a target level with the muzzle does not end the flight at
        // its start. With a target at 90 and a climb of 60, it ends at the peak.
        for (var highest = place.Y; place.Y > to.Y || velocity.Y > 0; highest = MathF.Max(highest, place.Y))
        {
            if (velocity.Y <= 0 && place.Y <= to.Y)
                break;
            velocity.Y += gravity / 600;
            place += velocity / 600;
        }
        Assert.InRange(Vector2.Distance(new(place.X, place.Z), new(to.X, to.Z)), 0, 1 + tolerance);
    }

    [Fact]
    public void The_ring_lies_where_the_next_shell_lands()
    {
        var made = Content.Load<Template>("prefabs/turrets/mortar")!;
        GameManager.SetupVehiclePrefab(made.Root);
        var turret = made.Make(null, new Vector3(0, 0.02f, -90), Quaternion.Identity);
        var mortar = turret.GetInChildren<Mortar>()!;
        // Without spread the shell can be held to within 3 of the goal.
        mortar.targetSpreadRange = 0;
        var gunner = Soldier(3, -90);
        Assert.True(gunner.EnterVehicle(turret.Get<Vehicle>()!));
        Mind(gunner).DisableAutoLookAround(1000);
        Mind(gunner).LookDirection(Vector3.UnitZ);
        Play(2);
        var goal = mortar.GetTargetPosition();
        Assert.InRange(goal.Z, -5, 5);
        var shell = default(Projectile);
        mortar.onSpawnProjectiles += all => shell = all[0];
        mortar.Fire(Vector3.UnitZ, false);
        var landed = Vector3.Zero;
        for (var frames = 0; frames < 900 && shell!.IsActiveAndEnabled; frames++)
        {
            // Noted before each step, so the place survives once the shell goes inactive.
            landed = shell.Transform.Position;
            Play(1 / 60f);
        }
        Assert.InRange(Vector3.Distance(landed, goal), 0, 3);
    }
}
