/*
 * Builds cars from two boxes, a Rigidbody and four WheelColliders, and checks how they park,
 * drive, steer, brake and stay upright. PutCar makes a car; the tests then set torques and
 * steering angles on its wheels and let Play run the frames in which these take effect. One test
 * repeats a fixed drive at three frame rates, the other steers forty cars over hills and counts
 * failures.
 */
namespace Engine.Tests;

public class CarTests : PhysicsFixture
{
    internal static (Rigidbody Body, WheelCollider[] Wheels) PutCar(Vector3 position, float yaw)
    {
        // The body sits on the object of the lower box. The upper box and the wheels become
        // children of that object, so they move with it.
        var body = PutBox(position + Vector3.UnitY * 0.9f, new Vector3(1.7f, 0.6f, 3.8f), layer: 12).Object.Add<Rigidbody>();
        PutBox(position + new Vector3(0, 1.4f, -0.2f), new Vector3(1.5f, 0.5f, 1.9f), body.Object, layer: 12);
        body.Mass = 900;
        body.CenterOfMass = new Vector3(0, -0.25f, 0);
        var wheels = new WheelCollider[4];
        for (var i = 0; i < 4; i++)
        {
            // Even wheels lie at x = -0.8 and odd ones at 0.8; 0 and 1 are in front, 2 and 3
            // behind. The callers steer and push by these indices.
            wheels[i] = Put<WheelCollider>(position + new Vector3(i % 2 * 1.6f - 0.8f, 0.65f, i < 2 ? 1.25f : -1.25f), parent: body.Object, layer: 12);
            (wheels[i].Radius, wheels[i].SuspensionDistance) = (0.38f, 0.3f);
        }
        // The parts were placed in world coordinates for a car that faces along z, so the turn has
        // to come last, when it takes the children along.
        body.Transform.Angles = new Vector3(0, yaw, 0);
        return (body, wheels);
    }

    [Theory]
    [InlineData(15)]
    [InlineData(60)]
    [InlineData(144)]
    public void A_car_stands_still_on_a_slope_drives_steers_and_stops(float fps)
    {
        PutTerrain(129, new Vector3(512, 100, 512), (x, z) => 50 + MathF.Max(0, z) * 0.2f, new Vector3(-256, 0, -256));
        var (parked, parkedWheels) = PutCar(new Vector3(20, 58, 40), 0);
        foreach (var wheel in parkedWheels)
            wheel.BrakeTorque = 2000;
        var (car, wheels) = PutCar(new Vector3(0, 50, -200), 0);
        Play(3, fps);
        // Taken after three seconds, so that settling on the springs does not count as rolling
        // away.
        var place = parked.Position;
        foreach (var wheel in wheels)
            wheel.MotorTorque = 300;
        Play(5, fps);
        Assert.InRange(car.Velocity.Z, 10, 18);
        // Speed over radius gives radians per second: 15 m/s / 0.38 is 39.5, or about 377 turns a
        // minute. A wheel that slips much would miss this.
        Assert.Equal(car.Velocity.Z / 0.38f * 60 / MathF.Tau, wheels[0].Rpm, 15f);
        Assert.True(MathF.Abs(car.Position.X) < 0.5f);
        wheels[0].SteerAngle = wheels[1].SteerAngle = 10;
        Play(2, fps);
        Assert.InRange(Maths.WrapAngle(car.Transform.Angles.Y), 30, 220);
        foreach (var wheel in wheels)
            (wheel.MotorTorque, wheel.BrakeTorque, wheel.SteerAngle) = (0, 1500, 0);
        Play(4, fps);
        Assert.True(car.Velocity.Length() < 0.05f, $"{car.Velocity} {car.AngularVelocity} at {car.Position} up {car.Transform.Up}");
        Assert.True(Vector3.Distance(place, parked.Position) < 0.05f, $"{place} {parked.Position}");
        Assert.True(car.Transform.Up.Y > 0.99f);
    }

    [Fact]
    [Trait("Category", "Demo")]
    public void Forty_cars_drive_over_hills_for_a_minute()
    {
        var terrain = PutTerrain(257, new Vector3(512, 60, 512), (x, z) => 20 + 7 * MathF.Sin(x * 0.03f) * MathF.Cos(z * 0.035f) + 1.5f * MathF.Sin(x * 0.15f + z * 0.1f), new Vector3(-256, 0, -256));
        var dice = new Dice(4);
        var cars = new List<(Rigidbody Body, WheelCollider[] Wheels)>();
        for (var i = 0; i < 40; i++)
        {
            var place = new Vector3(i % 8 * 24 - 84, 0, i / 8 * 30 - 60);
            cars.Add(PutCar(place with { Y = terrain.HeightAt(place) + 0.3f }, dice.Range(0f, 360)));
            cars[^1].Body.Mass = 250;
        }
        var (overturned, under, farthest) = (0, 0, 0f);
        for (var second = 0; second < 60; second++)
        {
            foreach (var (body, wheels) in cars)
            {
                // As the demonstration car drives: two wheels steer by up to 40 degrees, the two others push.
                var isFar = new Vector2(body.Position.X, body.Position.Z).Length() > 130;
                // The angle from the car's heading to the middle of the terrain; the clamp below
                // turns 90 degrees into a full lock of 40.
                var homewards = Maths.WrapAngle(Maths.Look(-body.Position).ToAngles().Y - body.Transform.Angles.Y);
                wheels[0].SteerAngle = wheels[1].SteerAngle = isFar ? Math.Clamp(homewards, -40, 40) : dice.Range(-40f, 40);
                wheels[2].MotorTorque = wheels[3].MotorTorque = body.Velocity.Length() < 16 ? 130 : 0;
            }
            Play(1);
            foreach (var (body, _) in cars)
            {
                // Looked at once a second, so a car that stays below the ground is counted again
                // each time.
                if (body.Position.Y < terrain.HeightAt(body.Position))
                    under++;
                // Holds the highest speed seen, not a distance.
                farthest = MathF.Max(farthest, body.Velocity.Length());
            }
        }
        // An up vector with Y below 0.3 means a lean of more than about 72 degrees.
        foreach (var (body, _) in cars)
            if (body.Transform.Up.Y < 0.3f)
                overturned++;
        Assert.True(overturned == 0 && under == 0 && farthest > 8, $"{overturned} overturned, {under} times under the ground, fastest {farthest} m/s");
    }
}
