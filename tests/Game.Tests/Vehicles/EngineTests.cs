/*
 * Checks the sound of an engine over a driver's coming, going and the death of the car, and the
 * fall of a walker onto the plain. Both tests let time pass with Play between the steps, since
 * volume, pitch and speed change gradually and are compared with values taken earlier.
 */
namespace Game.Tests;

public sealed class EngineTests : DrivingGround
{
    /// <summary>It comes and goes with the driver within a second, and roars with the throttle.</summary>
    [Fact]
    public void An_engine_is_heard_while_somebody_drives()
    {
        var (car, driver) = Drive("jeep");
        var (idle, roar) = (car.Get<AudioSource>()!, car.engine.throttleAudioSource!);
        // Taken before any time passes, as the base from which the sound must swell.
        var volume = idle.Volume;
        Play(1.2f);
        Assert.True(idle.Enabled && idle.IsPlaying && idle.Volume > volume);
        Assert.Equal(0, roar.Volume, 0.01f);
        var pitch = idle.Pitch;
        driver.steering = new Vector2(0, 1);
        Play(2);
        Assert.True(idle.Pitch > pitch * 1.5f && roar.Volume > 0.9f, $"{idle.Pitch} {roar.Volume}");
        driver.actor.LeaveSeat(forcedByFallingOver: false);
        Play(1.2f);
        Assert.False(idle.Enabled);
        Assert.True(driver.actor.EnterSeat(car.seats[0], kickOutOccupant: false));
        Play(2);
        car.Die(null);
        Play(1);
        Assert.False(idle.Enabled || roar.Volume > 0);
    }

    /// <summary>What walks falls like all things, stops falling when it stands, and turns about the upright axis alone.</summary>
    [Fact]
    public void A_walker_lands_on_its_feet()
    {
        var body = new SceneObject("Walker");
        // Kept inactive until place and capsule are set, so that the walker wakes with both.
        body.SetActive(false);
        body.Transform.SetPlace(new Vector3(0, 5, 0), Maths.FromAngles(20, 40, 10));
        body.Add(new CharacterCapsule { Center = new Vector3(0, 1, 0) });
        var walker = body.Add<AnimationDrivenVehicle>();
        body.SetActive(true);
        Play(0.5f);
        // Half a second of free fall gives about -4.9 m/s.
        Assert.InRange(walker.Velocity().Y, -6, -4);
        Play(2);
        // At rest the velocity is a steady -0.1 and not zero.
        Assert.Equal((0f, -0.1f), (MathF.Round(body.Transform.Position.Y, 1), walker.Velocity().Y));
        // Of the starting angles only the heading of 40 is left; the tilts of 20 and 10 are gone.
        Assert.True(Vector3.Distance(new Vector3(0, 40, 0), body.Transform.Angles) < 0.1f);
    }
}
