using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Shows moving bodies where they are at the time of the picture instead of that of the last step: at 144 frames a second they would else
/// stand still in most of them. They go on at their speed, as the player's eyes do. Late calls see it, so that cameras follow smoothly, and
/// so does the picture. Then each body is back where its step left it, to the last bit.
/// </summary>
internal static class BetweenSteps
{
    private const float nothing = 1e-5f;        // seconds
    private static readonly List<Shown> shown = [];
    private static readonly List<Rigidbody> stirred = [];

    private record struct Shown(Rigidbody Body, Vector3 Place, Quaternion Turn)
    {
        public (Vector3 Place, Quaternion Turn) Own, Seen;      // counted from the parent
    }

    /// <summary>While bodies are moved for the eye only.</summary>
    public static bool IsMoving { get; private set; }

    /// <param name="bodies">Parents first.</param>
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
            // What others have set meanwhile stays.
            var (place, turn) = (transform.LocalPosition, transform.LocalRotation);
            if (transform.IsAlive)
                transform.SetLocalPlace(place == entry.Seen.Place ? entry.Own.Place : place, turn == entry.Seen.Turn ? entry.Own.Turn : turn);
        }
        shown.Clear();
        Listen();
    }

    /// <summary>A body was moved, perhaps with its parent.</summary>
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

    /// <summary>Only after a look is the next change heard, which is then one by others.</summary>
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
