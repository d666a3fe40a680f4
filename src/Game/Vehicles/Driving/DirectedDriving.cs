namespace Game;

/// <summary>Lets a Director script drive cars and boats.</summary>
internal static class DirectedDriving
{
    private const float LOOK_AHEAD = 5, LOOK_AHEAD_SECONDS = 0.4f, STEERS_FROM = 4, STUCK_SECONDS = 1.5f, BACK_SECONDS = 2.5f, SHARP_TURN = 60, SLOWEST = 4;

    /// <summary>"ride 62 -74": the player drives to this place, on roads and open ground or on the water, by pressing keys.</summary>
    [Directed("ride")]
    private static IEnumerator<float> Ride(float x, float z, float seconds = 180)
    {
        if (ActorManager.instance.player!.seat is not { IsAlive: true, vehicle.IsAlive: true } seat)
            throw new InvalidOperationException("the player sits in no vehicle");
        var car = seat.vehicle.Transform;
        var (throttle, steering) = (KestinInput.GetInput(KestinInput.KeyBinds.CarThrottle), KestinInput.GetInput(KestinInput.KeyBinds.CarSteer));
        var seeker = new SceneObject("Way of the driver").Add<PathRequester>();
        seeker.Radius.Enabled = true;
        var turnsOnTheSpot = seat.vehicle is Tank or ArcadeCar { tankTurning: true };
        var (way, leg, end, movedAt) = ((List<Vector3>?)null, 0, Clock.Time + seconds, Clock.Time);
        Plan();
        while (!seat.vehicle.dead)
        {
            if (Clock.Time > end)
                throw new TimeoutException($"he has come to {car.Position}");
            if (ActorManager.instance.player.seat != seat)
                throw new InvalidOperationException($"he has lost the wheel at {car.Position}");
            if (way is null)
            {
                yield return 0;
                continue;
            }
            if (way.Count == 0)
                throw new ArgumentException("no way leads there");
            if (leg >= way.Count)
                break;
            var speed = seat.vehicle.LocalVelocity().Z;
            var place = car.Position.ToGround();
            var (from, to) = (way[leg - 1].ToGround(), way[leg].ToGround());
            var ahead = (to - from).Normalized();
            if (Vector3.Dot(to - place, ahead) < LOOK_AHEAD / 2)
            {
                leg++;
                continue;
            }
            var aim = SMath.LineSegmentVsPointClosest(from, to, place) + ahead * (LOOK_AHEAD + LOOK_AHEAD_SECONDS * speed);
            var turn = Maths.WrapAngle(Maths.Look(aim - place).ToAngles().Y - car.Angles.Y);
            var fastest = MathF.Abs(turn) > SHARP_TURN ? turnsOnTheSpot ? 0 : SLOWEST : FastestBefore(way, leg, place, ahead, speed);
            if ((MathF.Abs(speed) > 1 || MathF.Abs(seat.vehicle.AngularVelocity().Y) > 0.3f) && Clock.Time < movedAt + STUCK_SECONDS)
                movedAt = Clock.Time;
            // If the vehicle has run into something, it goes back a little with the wheel turned the other way, and looks for a new way.
            var isStuck = Clock.Time > movedAt + STUCK_SECONDS;
            if (isStuck)
                turn = -turn;
            Hold(throttle.negKeyCode, isStuck || speed > fastest + 2);
            Hold(throttle.posKeyCode, !isStuck && speed < fastest);
            Hold(steering.negKeyCode, turn > STEERS_FROM);
            Hold(steering.posKeyCode, turn < -STEERS_FROM);
            if (Clock.Time > movedAt + STUCK_SECONDS + BACK_SECONDS)
            {
                Log.Info($"{seat.vehicle.Name} hung at {place.X:0.0} {place.Z:0.0}");
                Plan();
            }
            yield return 0;
        }
        seeker.Object.Destroy();
        LetGo();
        yield return 0;

        void Plan()
        {
            LetGo();
            (way, leg, movedAt) = (null, 1, Clock.Time);
            seeker.Start(car.Position, new Vector3(x, DirectedPlayer.GroundAt(x, z), z), seat.vehicle.IsWatercraft() ? PathfindingManager.boatGraphMask : PathfindingManager.carGraphMask, path => way = [.. path.Points]);
        }

        void LetGo()
        {
            foreach (var key in (ReadOnlySpan<KeyCode>)[throttle.negKeyCode, steering.negKeyCode, steering.posKeyCode, throttle.posKeyCode])
                Hold(key, false);
        }
    }

    internal static void Hold(KeyCode key, bool isDown)
    {
        if (Input.IsHeld(key) != isDown)
            Input.Push(isDown ? InputEvent.Down(key) : InputEvent.Up(key));
    }

    /// <summary>The speed in metres per second at which the vehicle can take the bends of the next two seconds.</summary>
    private static float FastestBefore(List<Vector3> way, int leg, Vector3 place, Vector3 ahead, float speed)
    {
        var sharpest = 0f;
        for (var next = leg; next + 1 < way.Count && Vector3.Distance(way[next].ToGround(), place) < 6 + 2 * speed; next++)
            sharpest = MathF.Max(sharpest, Maths.AngleBetween(ahead, (way[next + 1] - way[next]).ToGround()));
        return sharpest switch { > 50 => SLOWEST, > 25 => 8, > 10 => 13, _ => 100 };
    }

    /// <summary>"drive Tom 62 -74": a bot drives to this place by himself.</summary>
    [Directed("drive")]
    private static IEnumerator<float> Drive(string name, float x, float z, float seconds = 180)
    {
        var mind = (AiActorController)DirectedSoldiers.Find(name).controller;
        mind.Goto(new Vector3(x, DirectedPlayer.GroundAt(x, z), z));
        for (var end = Clock.Time + seconds; mind.calculatingPath || mind.HasPath();)
        {
            if (Clock.Time > end)
                throw new TimeoutException($"he has come to {mind.actor.Position()}");
            yield return 0;
        }
    }

    /// <summary>"steer Tom 0.5 1": a bot steers half to the right at full throttle, until told otherwise.</summary>
    [Directed("steer")]
    private static void Steer(string name, float right, float ahead) => ((AiActorController)DirectedSoldiers.Find(name).controller).steering = new Vector2(right, ahead);

    /// <summary>"wound Jeep 300": does this much damage to a vehicle; a negative number repairs it.</summary>
    [Directed("wound")]
    private static void Wound(string vehicle, float amount)
    {
        var target = DirectedVehicles.Find(vehicle);
        if (amount < 0)
            target.Repair(-amount);
        else
            target.Damage(null, amount);
    }

    /// <summary>The state and the movement of each vehicle, by the name of its object.</summary>
    [Reported("vehicle")]
    private static Dictionary<string, object> All => DirectedVehicles.All.ToDictionary(vehicle => vehicle.Name, vehicle => (object)new
    {
        position = vehicle.Transform.Position, yaw = Maths.WrapAngle(vehicle.Transform.Angles.Y), speed = vehicle.LocalVelocity().Z * 3.6f, upright = vehicle.Transform.Up.Y,
        vehicle.health, vehicle.burning, vehicle.dead, team = vehicle.ownerTeam, vehicle.stuck, seated = vehicle.seats.Count - vehicle.EmptySeats(),
    });
}
