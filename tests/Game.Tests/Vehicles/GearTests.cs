namespace Game.Tests;

/// <summary>What a driver's foot does, at few and at many pictures a second.</summary>
public sealed class GearTests : DrivingGround
{
    public static readonly TheoryData<float> Rates = [15, 60, 144];

    /// <summary>Holding back first brakes; only after a real stop and the change of gears does it drive backwards.</summary>
    [Theory, MemberData(nameof(Rates))]
    public void Backwards_only_after_a_stop(float fps)
    {
        var (vehicle, driver) = Drive("jeep");
        var car = (ArcadeCar)vehicle;
        driver.steering = new Vector2(0, 1);
        Play(4, fps);
        driver.steering = new Vector2(0, -1);
        var (stop, backwards) = (0f, 0f);
        for (var t = 0f; backwards == 0 && t < 20; t += 1 / fps)
        {
            Play(1 / fps, fps);
            var speed = car.LocalVelocity().Z;
            Assert.False(car.inReverseGear && speed > 0.2f);
            if (stop == 0 && speed < 0.1f)
                stop = t;
            if (speed < -0.5f)
                backwards = t;
        }
        Assert.InRange(stop, 1.6f, 2.2f);
        Assert.InRange(backwards - stop, 0.7f, 1.2f);
    }

    /// <summary>Without a foot on anything it rolls on under its brakes' gentlest hold, then stands, and sleeps.</summary>
    [Theory, MemberData(nameof(Rates))]
    public void It_stands_where_it_was_parked(float fps)
    {
        var slope = Block(new Vector3(0, 0, 20), new Vector3(20, 1, 60));
        slope.Transform.Rotation = Maths.FromAngles(-15, 0, 0);
        var jeep = Put("jeep", 0, 20, 1.5f);
        jeep.Transform.Rotation = slope.Transform.Rotation;
        Play(5, fps);
        var place = jeep.Transform.Position;
        Play(20, fps);
        Assert.True(Vector3.Distance(place, jeep.Transform.Position) < 0.05f, $"{place} {jeep.Transform.Position}");
        Assert.True(jeep.rigidbody!.IsSleeping);
    }
}
