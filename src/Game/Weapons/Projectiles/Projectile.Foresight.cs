using System.Runtime.InteropServices;

namespace Game;

/// <summary>
/// Checks on all cores, before the first projectile moves in a frame, whether anything lies in the way of any of them. Usually nothing
/// does: then a projectile need not check again, unless something was moved meanwhile, for instance by a hit.
/// </summary>
public partial class Projectile
{
    private const int SHOTS_IN_PIECE = 16, FEW_SHOTS = 48;
    private static readonly List<Projectile> flying = [];
    private static readonly Action<int> lookPiece = LookPiece;
    private static int lastLook, worldAtLook;
    private (Ray Ray, float Distance) freeWay;

    protected override void OnEnabled() => flying.Add(this);
    protected override void OnDisabled() => flying.Remove(this);

    private static void LookAllAhead()
    {
        if (lastLook == Clock.Frame || flying.Count < FEW_SHOTS)
            return;
        lastLook = Clock.Frame;
        worldAtLook = Physics.VersionFor(HIT_MASK);
        Workers.ForEach((flying.Count + SHOTS_IN_PIECE - 1) / SHOTS_IN_PIECE, lookPiece);
    }

    private static void LookPiece(int piece)
    {
        foreach (var shot in CollectionsMarshal.AsSpan(flying)[(piece * SHOTS_IN_PIECE)..Math.Min((piece + 1) * SHOTS_IN_PIECE, flying.Count)])
            shot.LookForFreeWay();
    }

    private void LookForFreeWay()
    {
        var step = NextVelocity * Clock.FrameTime;
        var way = (Ray: new Ray(Transform.Position, step.Normalized()), Distance: LookAhead(step.Length()));
        freeWay = Physics.Raycast(way.Ray, out _, way.Distance, hitMask) ? default : way;
    }

    private bool IsKnownToBeFree(Ray ray, float distance) =>
        lastLook == Clock.Frame && freeWay == (ray, distance) && Physics.VersionFor(HIT_MASK) == worldAtLook;

    [ResetsStatics]
    private static void ForgetAll()
    {
        flying.Clear();
        lastLook = worldAtLook = 0;
    }
}
