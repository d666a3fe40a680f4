using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Makes bodies move smoothly between physics steps: each frame shows them where they are at its time, not where the last step left them.
/// At 144 frames a second most frames would otherwise show no movement. Each body goes on at its speed. Late calls, such as those that move
/// cameras, see these places, too. Afterwards each body is back exactly where its step left it.
/// </summary>
internal static class BetweenSteps
{
    private const float nothing = 1e-5f;        // seconds after a step for which no body need be moved
    private static readonly List<Shown> shown = [];
    private static readonly List<Rigidbody> stirred = [];

    private record struct Shown(Rigidbody Body, Vector3 Place, Quaternion Turn)
    {
        public (Vector3 Place, Quaternion Turn) Own, Seen;      // where the last step left the body and where the frame shows it, in the space of the parent
    }

    /// <summary>True while this class moves bodies for a frame.</summary>
    public static bool IsMoving { get; private set; }

    /// <summary>Moves the bodies to where this frame should show them.</summary>
    /// <param name="bodies">Parents must come before their children.</param>
    public static void Show(List<Rigidbody> bodies)
    {
        var time = Clock.SinceStep;
        if (time < nothing)
            return;
        foreach (var body in bodies)
            if (body.Interpolates && body.IsAwake)
                shown.Add(Ahead(body, time));
        IsMoving = true;
        foreach (ref var entry in CollectionsMarshal.AsSpan(shown))
        {
            var transform = entry.Body.Transform;
            entry.Own = (transform.LocalPosition, transform.LocalRotation);
            transform.SetPlace(entry.Place, entry.Turn);
            entry.Seen = (transform.LocalPosition, transform.LocalRotation);
        }
        Listen();
    }

    public static void TakeBack()
    {
        if (shown.Count == 0)
            return;
        IsMoving = true;
        foreach (ref var entry in CollectionsMarshal.AsSpan(shown))
        {
            var transform = entry.Body.Transform;
            // If others have moved the object meanwhile, it stays there.
            var (place, turn) = (transform.LocalPosition, transform.LocalRotation);
            if (transform.IsAlive)
                transform.SetLocalPlace(place == entry.Seen.Place ? entry.Own.Place : place, turn == entry.Seen.Turn ? entry.Own.Turn : turn);
        }
        shown.Clear();
        Listen();
    }

    /// <summary>
    /// Called for each body that this class moves, directly or together with its parent. Remembers the body for <see cref="Listen"/>.
    /// </summary>
    public static void Stir(Rigidbody body) => stirred.Add(body);

    private static Shown Ahead(Rigidbody body, float time)
    {
        var (place, turn) = (body.Transform.Position, body.Transform.Rotation);
        var spin = body.AngularVelocity;
        var angle = spin.Length() * time;
        var after = angle < 1e-6f ? turn : Quaternion.Normalize(Quaternion.CreateFromAxisAngle(spin.Normalized(), angle) * turn);
        var center = place + Vector3.Transform(body.CurrentCenter, turn) + body.Velocity * time;
        return new Shown(body, center - Vector3.Transform(body.CurrentCenter, after), after);
    }

    /// <summary>
    /// Called when all bodies have been moved for this frame. It reads the transform of each moved body, as otherwise the body would not report
    /// its next change.
    /// </summary>
    private static void Listen()
    {
        foreach (var body in stirred)
            _ = body.Transform.Version;
        stirred.Clear();
        IsMoving = false;
    }

    [ResetsStatics]
    private static void Reset()
    {
        shown.Clear();
        stirred.Clear();
        IsMoving = false;
    }
}
