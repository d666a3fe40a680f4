namespace Forge.Models;

/// <summary>
/// Darkens places that little light of the sky reaches: under brims, between straps, in the corners of rooms. It is worked out once for
/// each corner of the model at rest and stored in the vertex colours, so it costs nothing in the game.
/// </summary>
public sealed class Occlusion
{
    private const int rayCount = 40;
    private static readonly Vector3[] directions = [.. Enumerable.Range(0, rayCount).Select(Spiral)];
    private readonly Triangle[] triangles;
    private readonly List<Node> nodes = [];

    private readonly record struct Triangle(Vector3 A, Vector3 B, Vector3 C, Face Face)
    {
        public Vector3 Center => (A + B + C) / 3;
        public Bounds Bounds => Engine.Bounds.Empty.With(A).With(B).With(C);
    }

    /// <summary>
    /// A box in the tree of triangles. With a <c>Count</c> above 0 it holds triangles of its own; else its halves are the next node and
    /// <c>Second</c>.
    /// </summary>
    private record struct Node(Bounds Box, int First, int Count, int Second);

    private Occlusion(IEnumerable<Solid> solids)
    {
        // Nets and wires throw no shade: light goes through them.
        triangles = [.. solids.SelectMany(solid => solid.Faces).Where(face => face.Uvs.Length == 0).SelectMany(Split)];
        if (triangles.Length > 0)
            Build(0, triangles.Length);

        static IEnumerable<Triangle> Split(Face face) =>
            Enumerable.Range(1, face.Corners.Length - 2).Select(i => new Triangle(face.Corners[0], face.Corners[i], face.Corners[i + 1], face));
    }

    /// <summary>Works out the light at each corner. Faces that were shaded before keep theirs.</summary>
    /// <param name="reach">How far away something may be and still throw a shade.</param>
    /// <param name="ground">Whether the model stands on a floor at height 0.</param>
    public static void Bake(IReadOnlyList<Solid> solids, float reach, float strength = 0.75f, bool ground = false)
    {
        var all = new Occlusion(solids);
        Parallel.ForEach(solids.SelectMany(solid => solid.Faces).Where(face => face.Light.Length == 0), face =>
        {
            var normal = face.Normal;
            var center = face.Center;
            face.Light = new float[face.Corners.Length];
            // Narrow faces get less shade: where they are smaller than a pixel, dark ones would be seen as dots.
            var own = strength * Math.Clamp(face.Width / (reach * 0.08f), 0.3f, 1);
            for (var i = 0; i < face.Corners.Length; i++)
                // The ray starts a step towards the middle of the face, or it would hit the neighbour that shares the edge.
                face.Light[i] = 1 - own * all.Shade(Vector3.Lerp(face.Corners[i], center, 0.12f) + normal * (reach * 0.004f), normal, reach, ground);
        });
    }

    /// <summary>
    /// Finds the faces that look into a room, which have a roof above them and see little of the open, and works out their daylight. It
    /// comes in through windows and doors, and goes on from wall to wall.
    /// </summary>
    public static void FillRooms(IReadOnlyList<Solid> parts, Solid building)
    {
        const float step = 0.9f, highest = 40, white = 0.75f, sky = 1, ground = 0.6f, open = 0.4f;
        const int bounces = 6;
        var all = new Occlusion([building]);
        var views = parts.SelectMany(part => part.Faces).AsParallel().Where(face => all.Nearest(face.Center + face.Normal * step, Vector3.UnitY, highest) < highest)
            .Select(face => (face, View: Look(face.Center, face.Normal, rayCount))).Where(found => found.View.Sky + found.View.Ground < open * rayCount).ToDictionary(found => found.face, found => found.View);
        var faces = parts.SelectMany(part => part.Faces).Where(views.ContainsKey).ToArray();
        var walls = building.Faces.Where(views.ContainsKey).ToArray();
        var bright = walls.ToDictionary(face => face, _ => 0f);
        for (var i = 0; i < bounces; i++)
            foreach (var face in walls)
                bright[face] = Light(views[face]) * white;

        // Eyes get used to a room: they see which places are brighter, not how dark all of it is against the light outside.
        var seen = all.AtCorners(faces, (at, normal) => 1 - MathF.Exp(-12 * Light(Look(at, normal, 3 * rayCount))));
        foreach (var (face, light) in faces.Zip(seen))
        {
            face.Daylight = light;
            // Bright walls throw light into their corners.
            face.Light = [.. face.Light.Select(light => (light + 1) / 2)];
        }

        float Light((int Sky, int Ground, List<Face> Walls) view) =>
            (view.Sky * sky + view.Ground * ground + view.Walls.Sum(wall => bright.GetValueOrDefault(wall))) / (view.Sky + view.Ground + view.Walls.Count);

        // Counts what is seen in all directions of equal weight: rays that reach the sky or the ground, and the walls that the others meet.
        (int Sky, int Ground, List<Face> Walls) Look(Vector3 at, Vector3 normal, int count)
        {
            var turn = Maths.Look(normal, MathF.Abs(normal.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY);
            var view = (Sky: 0, Ground: 0, Walls: new List<Face>(count));
            for (var i = 0; i < count; i++)
            {
                var (sin, cos) = MathF.SinCos(i * 2.3999632f);
                var slant = (i + 0.5f) / count;
                var way = Vector3.Transform(new Vector3(cos * MathF.Sqrt(slant), sin * MathF.Sqrt(slant), MathF.Sqrt(1 - slant)), turn);
                all.Nearest(at + normal * 0.01f, way, highest, out var hit);
                if (hit != null)
                    view.Walls.Add(hit);
                else if (way.Y > 0)
                    view.Sky++;
                else
                    view.Ground++;
            }
            return view;
        }
    }

    /// <summary>Works out what lamps add to each corner, with the building in the way.</summary>
    public static void Illuminate(IReadOnlyList<Solid> parts, Solid building, IReadOnlyList<(Vector3 Place, float Reach)> lamps)
    {
        var all = new Occlusion([building]);
        var faces = parts.SelectMany(part => part.Faces).ToArray();
        // Lit faces stay a little below full light, which is kept for bulbs.
        var seen = all.AtCorners(faces, (at, normal) => MathF.Min(lamps.Sum(lamp => all.Lamplight(at + normal * 0.006f, normal, lamp.Place, lamp.Reach)), 0.98f));
        foreach (var (face, light) in faces.Zip(seen))
            face.Lamplight = light;
    }

    /// <summary>
    /// Looks once at each corner, so that faces that meet there are equally bright, and once a step aside from it: the light right in the
    /// corner of a room is darker than that of the faces around it. Where a wall stands between faces, as on a floor that goes on into the
    /// next room, each side has its own light.
    /// </summary>
    private float[][] AtCorners(Face[] faces, Func<Vector3, Vector3, float> look)
    {
        const float aside = 0.4f;
        var places = new List<(Vector3 At, Vector3 Normal)>();
        var known = new Dictionary<(Vector3, Vector3), List<int>>();
        var used = faces.Select(face => face.Corners.Select(corner => PlaceOf(corner, face)).ToArray()).ToArray();
        var light = places.AsParallel().AsOrdered().Select(place => look(place.At, place.Normal)).ToArray();
        return [.. used.Select(corners => corners.Select(place => light[place]).ToArray())];

        int PlaceOf(Vector3 corner, Face face)
        {
            var at = corner + (face.Center - corner) * MathF.Min(aside / Vector3.Distance(face.Center, corner), 1);
            var key = Key(corner, face);
            if (!known.TryGetValue(key, out var here))
                known[key] = here = [];
            foreach (var place in here)
                if (IsOpen(places[place].At, at, face.Normal * 0.02f))
                    return place;
            here.Add(places.Count);
            places.Add((at, face.Normal));
            return places.Count - 1;
        }
    }

    private bool IsOpen(Vector3 from, Vector3 to, Vector3 above)
    {
        var distance = Vector3.Distance(from, to);
        return distance < 0.001f || Nearest(from + above, (to - from) / distance, distance) >= distance;
    }

    private static (Vector3, Vector3) Key(Vector3 corner, Face face)
    {
        return (Rounded(corner), Rounded(face.Normal));

        static Vector3 Rounded(Vector3 v) => new(MathF.Round(v.X, 2), MathF.Round(v.Y, 2), MathF.Round(v.Z, 2));
    }

    private float Lamplight(Vector3 at, Vector3 normal, Vector3 lamp, float reach)
    {
        var way = lamp - at;
        var distance = way.Length();
        if (distance >= reach)
            return 0;
        way /= distance;
        var slant = 0.25f + 0.75f * Vector3.Dot(way, normal);
        return slant <= 0 || Nearest(at, way, distance) < distance ? 0 : slant * MathF.Pow(1 - distance / reach, 2) * 1.3f;
    }

    private static Vector3 Spiral(int i)
    {
        var y = 1 - (i + 0.5f) * 2 / rayCount;
        var (sin, cos) = MathF.SinCos(i * 2.3999632f);
        var r = MathF.Sqrt(1 - y * y);
        return new Vector3(cos * r, y, sin * r);
    }

    private float Shade(Vector3 from, Vector3 normal, float reach, bool ground)
    {
        float sum = 0, weights = 0;
        foreach (var direction in directions)
        {
            var weight = Vector3.Dot(direction, normal);
            if (weight <= 0.05f)
                continue;
            weights += weight;
            var distance = Nearest(from, direction, reach);
            if (ground && direction.Y < 0)
                distance = Math.Min(distance, Math.Max(from.Y, 0) / -direction.Y);
            if (distance < reach)
                sum += weight * (1 - distance / reach);
        }
        return weights == 0 ? 0 : sum / weights;
    }

    private int Build(int first, int count)
    {
        var box = triangles.AsSpan(first, count).ToArray().Aggregate(Bounds.Empty, (all, triangle) => all.With(triangle.Bounds));
        var index = nodes.Count;
        nodes.Add(new Node(box, first, count, 0));
        if (count <= 4)
            return index;
        var size = box.Size;
        var axis = size.X > size.Y && size.X > size.Z ? 0 : size.Y > size.Z ? 1 : 2;
        triangles.AsSpan(first, count).Sort((a, b) => a.Center[axis].CompareTo(b.Center[axis]));
        Build(first, count / 2);
        nodes[index] = new Node(box, first, 0, Build(first + count / 2, count - count / 2));
        return index;
    }

    private float Nearest(Vector3 from, Vector3 direction, float reach) => Nearest(from, direction, reach, out _);

    private float Nearest(Vector3 from, Vector3 direction, float reach, out Face? hit)
    {
        hit = null;
        if (nodes.Count == 0)
            return reach;
        var inverse = Vector3.One / direction;
        Span<int> open = stackalloc int[64];
        var left = 0;
        open[left++] = 0;
        while (left > 0)
        {
            var at = open[--left];
            var node = nodes[at];
            var (a, b) = ((node.Box.Min - from) * inverse, (node.Box.Max - from) * inverse);
            var (near, far) = (Vector3.Min(a, b), Vector3.Max(a, b));
            var enter = MathF.Max(near.X, MathF.Max(near.Y, near.Z));
            if (enter > reach || MathF.Min(far.X, MathF.Min(far.Y, far.Z)) < MathF.Max(enter, 0))
                continue;
            if (node.Count == 0)
            {
                open[left++] = at + 1;
                open[left++] = node.Second;
                continue;
            }
            for (var i = node.First; i < node.First + node.Count; i++)
                if (Hit(triangles[i], from, direction) is var distance && distance < reach)
                    (reach, hit) = (distance, triangles[i].Face);
        }
        return reach;
    }

    private static float Hit(in Triangle triangle, Vector3 from, Vector3 direction)
    {
        var (u, v) = (triangle.B - triangle.A, triangle.C - triangle.A);
        var p = Vector3.Cross(direction, v);
        var area = Vector3.Dot(u, p);
        if (MathF.Abs(area) < 1e-9f)
            return float.MaxValue;
        var to = from - triangle.A;
        var s = Vector3.Dot(to, p) / area;
        var q = Vector3.Cross(to, u);
        var t = Vector3.Dot(direction, q) / area;
        var distance = Vector3.Dot(v, q) / area;
        return s < 0 || t < 0 || s + t > 1 || distance <= 0 ? float.MaxValue : distance;
    }
}
