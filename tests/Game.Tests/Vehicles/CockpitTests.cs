/*
 * Checks the instruments, the arms on the wheel, the guide lines and the moving controls against
 * the real state of the vehicle. Switch turns on a part that the vehicle already has, while Hang
 * adds a new one beneath it. Fling sets an aircraft's place and velocity and lets a moment pass,
 * so that a display can catch up before it is read. All vehicles come from Put in DrivingGround.
 */
namespace Game.Tests;

/// <summary>What a pilot reads and sees moving is true.</summary>
public sealed class CockpitTests : DrivingGround
{
    /// <summary>
    /// Halves go to the even neighbour, so 2.5 reads 2 and 3.5 reads 4. What rounds to zero from
    /// below shows no minus sign.
    /// </summary>
    [Theory]
    [InlineData(2.5f, "2")]
    [InlineData(3.5f, "4")]
    [InlineData(-0.4f, "0")]
    [InlineData(-7.6f, "-8")]
    public void Figures(float value, string text) => Assert.Equal(text, PlaneHud.FormatValueString(value));

    [Fact]
    public void A_planes_instruments()
    {
        var plane = (Plane)Put("plane-attack");
        var hud = Switch<PlaneHud>(plane);
        Fling(plane, new Vector3(0, 0, 40));
        Assert.Equal(("40", "101"), (hud.speedLabel!.Value, hud.altitudeLabel!.Value));
        Assert.True(hud.gearIndicator.ready!.IsActive && !hud.gearIndicator.waiting!.IsActive && !hud.airbrakeIndicator.ready!.IsActive);
        plane.RetractLandingGear();
        plane.PopCountermeasures();
        Fling(plane, new Vector3(0, 0, -20));
        // It flies backwards at 20, and the speed reads 0 and not a negative figure.
        Assert.Equal("0", hud.speedLabel.Value);
        Assert.False(hud.gearIndicator.ready.IsActive || hud.countermeasureIndicator.ready!.IsActive);
    }

    [Fact]
    public void A_helicopters_instruments()
    {
        var helicopter = (Helicopter)Put("helicopter-attack");
        var hud = Switch<HelicopterHud>(helicopter);
        Fling(helicopter, new Vector3(-3, -12, 4));
        // The horizontal speed is the length of (-3, 4), which is 5; the vertical one keeps its
        // sign.
        Assert.Equal(("5", "-12", "101"), (hud.horizontalSpeedText!.Value, hud.verticalSpeedText!.Value, hud.altitudeText!.Value));
        Assert.False(hud.autoHover.ready!.IsActive);
    }

    /// <summary>However far the wheel or bar turns.</summary>
    [Theory]
    [InlineData("jeep")]
    [InlineData("quad")]
    [InlineData("plane-bomber")]
    public void Hands_hold_on_to_what_one_steers_with(string template)
    {
        var arms = Switch<GrippingArms>(Put(template));
        var bones = arms.Get<SkinnedRenderer>()!.Pose;
        for (var turn = 0; turn <= 60; turn += 30)
        {
            // The turns add up: 0, then 30, then 60 more, so the wheel is tried at 0, 30 and 90
            // degrees from its start.
            arms.leftHold!.Parent!.LocalAngles += new Vector3(0, 0, turn);
            Play(0.05f);
            // An arm takes three bones in a row, shoulder, elbow and wrist: the left from index 0,
            // the right from 3.
            foreach (var (hold, arm) in new[] { (arms.leftHold, 0), (arms.rightHold!, 3) })
            {
                var (shoulder, elbow, wrist) = (bones[arm].Translation, bones[arm + 1].Translation, bones[arm + 2].Translation);
                // The bones are in the space of the arms, so the hold is brought into it before
                // measuring.
                Assert.Equal(0.085f, Vector3.Distance(wrist, arms.Transform.ToLocalPoint(hold.Position)), 0.001f);
                // Both arm bones must keep their length; an arm that stretched to reach the wheel
                // would fail here.
                Assert.Equal((0.35f, 0.33f), (Vector3.Distance(shoulder, elbow), Vector3.Distance(elbow, wrist)), Nearly);
            }
        }

        static bool Nearly((float, float) a, (float, float) b) => MathF.Abs(a.Item1 - b.Item1) + MathF.Abs(a.Item2 - b.Item2) < 0.001f;
    }

    /// <summary>Lines that show the horizon, the heading, and the direction in which the plane really flies.</summary>
    [Fact]
    public void Guides()
    {
        var plane = Put("plane-attack");
        var (level, rolling, way) = (Hang<PitchRollGuide>(plane), Hang<RollGuide>(plane), Hang<HeadingGuide>(plane));
        plane.Transform.SetPlace(new Vector3(0, 100, 0), Maths.FromAngles(20, 50, 30));
        // Without a velocity of its own the plane gives no direction of flight, and the heading
        // guide then follows the nose.
        plane.rigidbody!.IsKinematic = true;
        Play(1.2f);
        Assert.Equal(50, level.Angles.Y, 0.1f);
        // The level guide keeps only the heading of 50 degrees. The rolling one also keeps the
        // pitch, but its right side stays horizontal.
        Assert.True(level.Up.Y > 0.999f && rolling.Right.Y is > -0.001f and < 0.001f);
        Assert.True(Vector3.Dot(rolling.Forward, plane.Transform.Forward) > 0.999f);
        Assert.True(Maths.AngleBetween(way.Rotation, plane.Transform.Rotation) < 1);
        plane.rigidbody.IsKinematic = false;
        plane.rigidbody.Velocity = new Vector3(40, 0, 0);
        Play(0.3f);
        // The nose starts about 44 degrees away from +X, so 40 or less shows that the guide has
        // begun to swing towards the flight path.
        Assert.InRange(Maths.AngleBetween(way.Forward, plane.rigidbody.Velocity), 0, 40);
    }

    [Fact]
    public void Flap_and_stick_follow_the_pilot()
    {
        var plane = Put("plane-attack");
        var flap = Hang<ControlSurface>(plane).Get<ControlSurface>()!;
        (flap.seat, flap.input, flap.rotation) = (plane.seats[0], new Vector4(0, 0, 1, 0.5f), new Vector3(30, 0, 0));
        var stick = Hang<Joystick>(plane).Get<Joystick>()!;
        (stick.driverSeat, stick.vehicleInputType) = (plane.seats[0], VehicleControl.VehicleInput.Plane);
        var pilot = Soldier(0, -12);
        Assert.True(pilot.EnterSeat(plane.seats[0], kickOutOccupant: false));
        Mind(pilot).stick = new Vector4(0, 0, 0.5f, -1);
        Play(1);
        // The input vector weighs the stick: 0.5 * 1 + -1 * 0.5 = 0, so the flap rests.
        Assert.Equal(0, flap.Transform.LocalAngles.X, 0.1f);
        // Full deflection is 20 degrees on each axis: -1 gives -20, and 0.5 gives 10.
        Assert.True(Vector3.Distance(new Vector3(-20, 10, 0), stick.Transform.LocalAngles) < 0.2f);
        Mind(pilot).stick = new Vector4(0, 0, 1, 1);
        Play(0.1f);
        // The flap moves at about 120 degrees a second, which makes 12 after a tenth.
        Assert.Equal(12, flap.Transform.LocalAngles.X, 2.1f);
        Play(1);
        // The weighted sum is 1 + 0.5 = 1.5, but the flap stops at its full 30 degrees.
        Assert.Equal(30, flap.Transform.LocalAngles.X, 0.1f);
    }

    /// <summary>
    /// The parent is set before the part is added, so that the part can find its vehicle from the
    /// start.
    /// </summary>
    private static Transform Hang<T>(Vehicle vehicle) where T : Component, new()
    {
        var place = new SceneObject(typeof(T).Name);
        place.Transform.SetParent(vehicle.Transform, keepPlace: false);
        place.Add<T>();
        return place.Transform;
    }

    /// <summary>On, as for a player in the seat.</summary>
    private static T Switch<T>(Vehicle vehicle) where T : Component
    {
        // A part shows only when all its parents are active, so the loop below switches on each
        // one up to the vehicle.
        Play(0.05f);
        var part = vehicle.Object.GetAllInChildren<T>(includeInactive: true)[0];
        for (var at = part.Transform; at != vehicle.Transform; at = at.Parent!)
            at.Object.SetActive(true);
        return part;
    }

    /// <summary>
    /// The step is kept to 0.02 seconds so that gravity and drag hardly change the velocity before
    /// it is read.
    /// </summary>
    private static void Fling(Vehicle aircraft, Vector3 velocity)
    {
        aircraft.Transform.SetPlace(new Vector3(0, 100, 0), Quaternion.Identity);
        aircraft.rigidbody!.Velocity = velocity;
        Play(0.02f);
    }
}
