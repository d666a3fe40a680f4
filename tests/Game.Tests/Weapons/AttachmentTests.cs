/*
 * Checks parts that hang on a weapon or its bullet: a laser sight, turning barrels, a model that
 * vanishes when fired, and a bullet that heals its shooter. Each test builds bare scene objects,
 * links them to a weapon or forces them on, and lets game time pass with Play or Hold before it
 * reads transforms, renderers or health. The lengths of time matter, since each is chosen to end
 * before or after a delay such as hideTime. Showing a weapon is the exception: its effect is
 * checked at once, with no time played.
 */
namespace Game.Tests;

/// <summary>Small things on weapons that follow what the weapon does.</summary>
public sealed class AttachmentTests : FiringRange
{
    [Theory]
    [InlineData(0.8f, 1.04f, 0.8f)]     // right before the eyes
    [InlineData(4, 1.2f, 4)]
    [InlineData(30, 2.5f, 10)]
    [InlineData(0, 0, 10)]      // open sky
    public void A_laser_reaches_to_the_next_wall(float distance, float dotSize, float beamLength)
    {
        // The box is 2 deep and its centre lies one metre past the distance, so its near face
        // stands exactly there: for 0.8 the centre is 1.8 and the face 0.8. Zero builds no wall.
        if (distance > 0)
            new SceneObject("wall").Add(new BoxCollider { Size = new Vector3(4, 4, 2), Center = new Vector3(0, 0, distance + 1) });
        var sight = new SceneObject("sight");
        var (beam, dot) = (new SceneObject("beam", sight), new SceneObject("dot", sight));
        var laser = sight.Add(new LaserSight { beamTransform = beam.Transform, dotObject = dot, forceOn = true });
        Play(0.05f);
        Assert.Equal(distance > 0, dot.IsActive);
        // At 30 metres the dot still marks the wall while the beam ends at 10. The expected dot
        // sizes fit 1 + distance / 20, so 4 gives 1.2 and 30 gives 2.5.
        Assert.Equal(beamLength, beam.Transform.LocalScale.Z, 0.01f);
        if (dot.IsActive)
            Assert.Equal(dotSize, dot.Transform.LocalScale.X, 0.01f);
        laser.forceOn = false;      // nobody holds it
        Play(0.05f);
        Assert.False(dot.IsActive);
    }

    [Fact]
    public void A_laser_shines_while_its_weapon_is_seen()
    {
        var weapon = Plain<Weapon>(new() { ammo = 1 });
        weapon.user = Soldier(0);
        var sight = new SceneObject("sight", weapon.Object);
        var (beam, dot) = (new SceneObject("beam", sight), new SceneObject("dot", sight));
        sight.Add(new LaserSight { beamTransform = beam.Transform, dotObject = dot });
        Play(0.05f);
        Assert.True(beam.Transform.LocalScale.Z > 0);
        weapon.Hide();
        Play(0.05f);
        Assert.Equal(0, beam.Transform.LocalScale.Z);
    }

    [Fact]
    public void Barrels_turn_and_what_was_fired_is_gone()
    {
        var weapon = Plain<Weapon>(new() { auto = true, ammo = 50, cooldown = 0.1f });
        var barrels = new SceneObject("barrels", weapon.Object).Add(new SpinWhenHoldingFire { weapon = weapon });
        var rocket = new SceneObject("rocket", weapon.Object).Add(new ModelRenderer());
        rocket.Object.Add(new HideOnFire { weapon = weapon, hideTime = 0.5f });
        Play(0.2f);
        Hold(weapon, 0.5f);
        // Half a second of holding brings the value near 0.5; the range leaves room for a frame
        // more or less.
        Assert.InRange(barrels.spinSpeed, 0.45f, 0.51f);
        Assert.False(rocket.Enabled);
        // Outlasts the hideTime of 0.5, so the rocket is back because rounds are left.
        Play(0.6f);
        Assert.Equal((0, true), (barrels.spinSpeed, rocket.Enabled));
        (weapon.ammo, weapon.spareAmmo) = (1, 0);
        Hold(weapon, 0.1f);
        // Twice the hideTime: with neither ammo nor spare rounds the timer alone must not bring
        // the model back, only Resupply does.
        Play(1);
        Assert.False(rocket.Enabled);       // that was the last one
        weapon.Resupply();
        Play(0.1f);
        Assert.True(rocket.Enabled);
    }

    /// <summary>On a ladder nothing of a weapon floats before the eyes, and a telescope is as free after a photo as before.</summary>
    [Fact]
    public void What_is_out_of_sight_stays_so()
    {
        var weapon = Plain<Weapon>(new() { ammo = 5, scopeAimObject = new SceneObject("scope") });
        weapon.user = Soldier(0);
        var rocket = new SceneObject("rocket", weapon.Object).Add(new ModelRenderer());
        rocket.Object.Add(new HideOnFire { weapon = weapon, hideTime = 0.2f });
        var counter = new SceneObject("counter", weapon.Object).Add(new Canvas { Mode = CanvasMode.World });
        weapon.FindRenderers(thirdperson: false);
        Play(0.1f);
        Hold(weapon, 0.1f);
        weapon.Hide();
        // The hideTime of 0.2 runs out while the weapon is hidden, which must not switch the
        // rocket on again.
        Play(0.5f);
        Assert.False(rocket.Enabled || counter.Enabled);
        weapon.Show();
        Assert.True(rocket.Enabled && counter.Enabled);
        // With the scope object shown, the same Hide and Show leave the rocket off.
        weapon.showScopeObject = true;
        weapon.Hide();
        weapon.Show();
        Assert.False(rocket.Enabled);
    }

    /// <summary>Also when it hits nobody.</summary>
    [Fact]
    public void Thirsty_bullets_bring_health_home()
    {
        var shooter = Soldier(0);
        shooter.SpawnAt(Vector3.Zero, Quaternion.Identity);
        shooter.health = 50;
        var bullet = new SceneObject("bullet").Add(new HpProjectile { configuration = new() { lifetime = 0.2f } });
        bullet.source = shooter;
        bullet.StartTravelling();
        Play(0.4f);
        // No target was set up, yet after twice the bullet's lifetime the shooter has gone from 50
        // to 80.
        Assert.Equal(80, shooter.health);
    }
}
