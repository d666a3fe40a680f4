namespace Game;

/// <summary>Decides which of the cover points found in the level are kept, and rates each by how much can be seen from it.</summary>
public sealed partial class CoverPlacer
{
    private const int FEWEST_SKIPPED = 5, VIEWS_IN_STEP = 1024;
    private const float SEEN_AHEAD = 0.707f, EYE_OVER_GROUND = 1.3f;

    /// <summary>
    /// Removes superfluous cover points. Of two that are close together and face the same way only the later one is kept, and none right
    /// beside a mounted gun.
    /// </summary>
    private void PruneCloseCoverPoints()
    {
        var cells = newCoverPoints.ToLookup(point => Cell(point.Transform.Position));
        var gone = new HashSet<CoverPoint>();
        foreach (var point in newCoverPoints)
            if (Neighbours(point).Any(other => other != point && !gone.Contains(other) && FacesAlike(point, other)
                && Vector3.Distance(point.Transform.Position, other.Transform.Position) < CLOSEST_COVER_POINTS))
                gone.Add(point);
        foreach (var turret in Scenes.FindAll<TurretSpawner>())
            gone.UnionWith(newCoverPoints.Where(point => Vector3.Distance(point.Transform.Position, turret.Transform.Position) < TURRET_ROOM));
        newCoverPoints.RemoveAll(gone.Contains);
        foreach (var point in gone)
            point.Object.DestroyNow();

        IEnumerable<CoverPoint> Neighbours(CoverPoint point)
        {
            var (x, z) = Cell(point.Transform.Position);
            for (var i = -1; i <= 1; i++)
                for (var j = -1; j <= 1; j++)
                    foreach (var other in cells[(x + i, z + j)])
                        yield return other;
        }

        static (int, int) Cell(Vector3 place) => ((int)MathF.Floor(place.X), (int)MathF.Floor(place.Z));
        static bool FacesAlike(CoverPoint a, CoverPoint b) => Vector3.Dot(a.Transform.Forward, b.Transform.Forward) >= SEEN_AHEAD;
    }

    /// <summary>Rates each cover point by how much of the level can be seen from it. A point without a roof counts half.</summary>
    private IEnumerable<float> SampleCoverPointCoverage()
    {
        skipSamples = Math.Max(skipSamples, FEWEST_SKIPPED);
        var samples = CollectSamples();
        var views = newCoverPoints.ConvertAll(point => (Eye: CoverPointRayOrigin(point), Ahead: point.Transform.Forward));
        var coverage = new byte[views.Count];
        for (var from = 0; from < views.Count; from += VIEWS_IN_STEP)
        {
            Physics.Refresh();
            Workers.ForEach(Math.Min(VIEWS_IN_STEP, views.Count - from), i => Look(from + i));
            yield return (float)from / views.Count;
        }
        for (var i = 0; i < coverage.Length; i++)
            newCoverPoints[i].coverage = coverage[i];
        Log.Info($"{coverage.Length} cover points. Max Coverage: {coverage.DefaultIfEmpty().Max()}, Mean Coverage: {coverage.Sum(value => value) / MathF.Max(coverage.Length, 1):F1}");

        void Look(int i)
        {
            var (eye, ahead) = views[i];
            var seen = 0;
            foreach (var sample in samples)
                if (seen < byte.MaxValue && Vector3.Dot((sample - eye).Normalized(), ahead) > SEEN_AHEAD && !Physics.Linecast(eye, sample, COVER_POINT_MASK))
                    seen++;
            coverage[i] = (byte)(Physics.Raycast(eye, Vector3.UnitY, out _, 5, COVER_POINT_MASK) ? seen : seen / 2);
        }
    }

    private List<Vector3> CollectSamples()
    {
        var samples = new List<Vector3>();
        foreach (var graph in pathfinding.Graphs)
        {
            var skip = skipSamples;
            graph?.Walk(node =>
            {
                if (!node.Walkable || skip-- >= 1)
                    return true;
                skip = skipSamples;
                samples.Add(node.Position);
                if (Physics.Raycast(node.Position + Vector3.UnitY * 20, -Vector3.UnitY, out var ground, 50, COVER_POINT_MASK))
                    samples.Add(ground.Point + Vector3.UnitY * EYE_OVER_GROUND);
                return true;
            });
        }
        return samples;
    }
}
