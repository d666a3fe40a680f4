using Binds = Game.KestinInput.KeyBinds;

namespace Game.Tests;

/// <summary>The player on a seat: what his hands tell a vehicle, from where he looks, how he gets in and out by his keys.</summary>
public sealed class DrivingTests : PlayerCourse
{
    private Vehicle vehicle = null!;

    private Seat Board(Seat.Type type = Seat.Type.LockedAllowFreelookUnarmed, bool enclosed = false)
    {
        Spawn();
        vehicle = new SceneObject("Craft").Add<Vehicle>();
        var place = new SceneObject("Seat", vehicle.Object);
        place.Transform.LocalPosition = new Vector3(3, 1, 0);
        var outside = new SceneObject("Outside", vehicle.Object).Add<Camera>();
        outside.Enabled = false;
        vehicle.seats = [place.Add(new Seat { type = type, enclosed = enclosed, exitOffset = new Vector3(2, -1, 0), thirdPersonCamera = outside })];
        Assert.True(Player.EnterVehicle(vehicle));
        Play(0.1f);
        return vehicle.seats[0];
    }

    /// <summary>Yaw, throttle, roll and pitch: positive to the right, for more, to the right again and for a lower nose.</summary>
    [Theory]
    [InlineData("D", 1, 0, 0, 0)]
    [InlineData("A", -1, 0, 0, 0)]
    [InlineData("W", 0, 1, 0, 0)]
    [InlineData("S", 0, -1, 0, 0)]
    [InlineData("Right", 0, 0, 1, 0)]
    [InlineData("Left", 0, 0, -1, 0)]
    [InlineData("Up", 0, 0, 0, 1)]
    [InlineData("Down", 0, 0, 0, -1)]
    public void Keys_say_the_same_in_everything_that_moves(string key, float yaw, float throttle, float roll, float pitch)
    {
        Board();
        Input.Push(InputEvent.Down(Enum.Parse<KeyCode>(key)));
        Play(0.05f);
        var wanted = new Vector4(yaw, throttle, roll, pitch);
        Assert.Equal((new Vector2(yaw, throttle), new Vector2(yaw, throttle)), (Mind.CarInput(), Mind.BoatInput()));
        Assert.Equal((wanted, wanted), (Mind.HelicopterInput(), Mind.AirplaneInput()));
        GameManager.stage = MatchStage.Over;
        Assert.Equal((default, new Vector4(0, 1, 0, 0), new Vector4(0, 1, 0, 0.2f)), (Mind.CarInput(), Mind.HelicopterInput(), Mind.AirplaneInput()));
    }

    /// <summary>The same stroke of the hand banks as far on every machine, comes back by itself, and does nothing while he aims.</summary>
    [Theory]
    [InlineData(15)]
    [InlineData(60)]
    [InlineData(144)]
    public void The_mouse_is_a_stick_with_a_spring(int framesPerSecond)
    {
        Board();
        Stroke(100, -50);
        var input = Mind.HelicopterInput();
        Assert.InRange(input.Z, 0.35f, 0.5f);       // right: bank right
        Assert.InRange(input.W, 0.17f, 0.25f);      // away from him: nose down
        PlayAt(3, framesPerSecond);
        Assert.InRange(Mind.HelicopterInput().Z, 0, 0.01f);

        Press(Binds.Aim);
        PlayAt(0.3f, framesPerSecond);
        Stroke(100, 0);
        Assert.Equal(0, Mind.HelicopterInput().Z);

        void Stroke(float right, float down)
        {
            var steps = Math.Max(framesPerSecond / 10, 1);
            for (var i = 0; i < steps; i++)
            {
                Input.Push(InputEvent.Move(Input.MousePosition, new Vector2(right, -down) / steps));
                PlayAt(1f / framesPerSecond, framesPerSecond);
            }
        }
    }

    /// <summary>A helicopter that leans and turns is told to level and to stop.</summary>
    [Fact]
    public void Hovering_answers_against_every_lean()
    {
        Board();
        Tap(Binds.AutoHover);
        vehicle.Transform.LocalAngles = new Vector3(10, 0, 0);      // nose down
        Assert.True(Mind.HelicopterInput() is { W: < -1, Z: 0 });
        vehicle.Transform.LocalAngles = new Vector3(0, 0, 10);      // leans left
        Assert.True(Mind.HelicopterInput() is { Z: > 1, W: 0 });
        Player.LeaveSeat(forcedByFallingOver: false);
        Assert.False(Mind.helicopterAutoHoverEnabled);
    }

    [Fact]
    public void He_looks_from_inside_and_outside_and_gets_up_as_he_was()
    {
        var seat = Board(enclosed: true);
        Assert.Equal((false, Mind.fpCamera), (Mind.vehicleThirdPersonCamera, Mind.GetActiveCamera()));
        Tap(Binds.ThirdPersonToggle);
        Assert.Equal((true, seat.thirdPersonCamera), (Mind.vehicleThirdPersonCamera, Mind.GetActiveCamera()));
        Tap(Binds.ThirdPersonToggle);
        Assert.Equal(Mind.fpCamera, Mind.GetActiveCamera());

        var eyes = Mind.fpCamera.Transform;
        Input.Push(InputEvent.Move(Input.MousePosition, new Vector2(400, 0)));
        Play(0.3f);
        Assert.Equal(1, eyes.Forward.Z, 0.01f);     // his view is locked
        seat.type = Seat.Type.FreelookUnarmed;
        Mind.OnSeatCameraUpdated(seat);
        Input.Push(InputEvent.Move(Input.MousePosition, new Vector2(400, 0)));
        Play(0.3f);
        Assert.True(eyes.Forward.X > 0.1f);

        Tap(Binds.ThirdPersonToggle);
        Tap(Binds.Use);
        Assert.Equal((false, Mind.fpCamera, true), (Player.IsSeated(), Mind.GetActiveCamera(), (bool)Player.activeWeapon));
        Play(1);
        Assert.Equal((5, 0), (MathF.Round(Player.Position().X), MathF.Round(Player.Position().Y, 1)));
        Assert.Equal(1.53f, eyes.Position.Y, 0.1f);
    }

    /// <summary>The car comes from behind him, through the place from which the dead see the battle.</summary>
    [Fact]
    public void Who_is_run_over_never_looks_out_of_the_car()
    {
        Spawn();
        Player.Die(default, null, isSilentKill: false);
        Play(0.5f);
        var camera = Mind.GetActiveCamera()!.Transform;
        var height = camera.Position.Y;
        var jeep = Make("vehicles/jeep", new Vector3(0, 0.2f, -16));
        var wasOver = false;
        for (var time = 0f; time < 5; time += 1 / 60f)
        {
            jeep.Get<Rigidbody>()!.Velocity = new Vector3(0, 0, 12);
            Play(1 / 60f);
            var way = camera.Position - jeep.Transform.Position;
            if (MathF.Abs(way.X) > 0.8f || MathF.Abs(way.Z) > 1.6f)
                continue;
            wasOver = true;
            Assert.InRange(way.Y, 1.8f, 4);
        }
        Assert.True(wasOver);
        Assert.Equal(height, camera.Position.Y, 0.01f);
    }
}
