/*
 * Logs a vehicle's motion, engine sound and health at a chosen interval, through a component that
 * the trace command adds to the vehicle with its fields already set.
 */
namespace Game;

/// <summary>Logs how a vehicle moves and sounds, for those who adjust its settings.</summary>
internal sealed class DrivingLog : Component
{
    private Vehicle vehicle = null!;
    private AudioSource? sound;
    private float started, step, lastYaw, next;

    /// <summary>"trace Jeep 0.25": prints a line every quarter of a second; 0 ends it.</summary>
    [Directed("trace")]
    private static void Trace(string name, float step = 0.25f)
    {
        var target = DirectedVehicles.Find(name);
        // The running log goes first, so a new trace replaces it, and a step of 0 or less only
        // ends it.
        if (target.Get<DrivingLog>() is { IsAlive: true } log)
            log.Destroy();
        if (step > 0)
            target.Object.Add(new DrivingLog { vehicle = target, sound = target.Get<AudioSource>(), step = step });
    }

    protected override void OnStarted() => (started, next, lastYaw) = (Clock.Time, Clock.Time, vehicle.Transform.Angles.Y);

    protected override void OnLateFrame()
    {
        if (Clock.Time < next)
            return;
        // Counts on from the due time, not from now, so late frames don't stretch the average
        // interval.
        next += step;
        var (place, angles, speed, engine) = (vehicle.Transform.Position, vehicle.Transform.Angles, vehicle.LocalVelocity(), vehicle.engine);
        Log.Info($"{Clock.Time - started,6:0.00} s  at {place.X:0.0} {place.Y:0.00} {place.Z:0.0}  {speed.Z * 3.6f,5:0.0} km/h  aside {speed.X:0.0}  "
            + $"nose {Maths.WrapAngle(angles.X):0.0}  lean {Maths.WrapAngle(angles.Z):0.0}  turns {Maths.WrapAngle(angles.Y - lastYaw) / step:0}/s  "
            + $"motor {(sound ? sound.Volume : 0):0.00} {(sound ? sound.Pitch : 0):0.00} throttle {engine.throttle:0.0}  health {vehicle.health:0}  "
            + $"eyes {(GameManager.GetPlayerCameraPosition() - place).Length():0.00}");
        // Kept for the next line's turn rate, where wrapping handles the jump at 360: from 359 to
        // 1 degrees in a 0.25 s step gives 2 / 0.25 = 8/s.
        lastYaw = angles.Y;
    }
}
