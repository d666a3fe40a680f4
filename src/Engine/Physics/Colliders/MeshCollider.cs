/*
 * Answers queries against a triangle mesh through the search tree of its MeshSurface. Place must
 * succeed first: it stores the surface and the two matrices that the queries rely on. The tree
 * works in mesh space, so queries bring their input there with toLocal. Rays are also tested
 * there, while sweeps, overlaps and nearest-point searches test world-space corners. Small visitor
 * structs carry the best result through the tree, and Visit adapts world-space triangle visitors
 * to it.
 */
namespace Engine;

/// <summary>
/// The surface of a mesh, which can be hit only from outside. On a body that moves freely, other bodies collide with the mesh's convex hull
/// instead; queries still see the true surface.
/// </summary>
public sealed class MeshCollider : Collider
{
    private Mesh? mesh;
    /// <summary>
    /// Set by Place, not by the Mesh setter, so queries go on using the previous surface until the
    /// collider is placed again.
    /// </summary>
    private MeshSurface? surface;
    private Matrix4x4 toWorld, toLocal;
    private bool mirrored;

    public Mesh? Mesh { get => mesh; set { mesh = value; Touch(); } }

    public override void CollectTriangles(in Bounds area, List<Vector3> corners)
    {
        ColliderWorld.Refresh();
        if (!IsPlaced)
            return;
        var collector = new TriangleCollector { Corners = corners };
        Visit(area, ref collector);
    }

    internal override Bounds CurrentBounds => surface!.Bounds.Transformed(toWorld);

    internal Mesh CurrentMesh => surface!.Mesh;

    /// <summary>
    /// For each edge of a triangle, how far the direction of a contact may tilt outwards over that edge; see <see cref="MeshSurface.Leans"/>.
    /// Triangles are numbered as <see cref="Visit"/> passes them.
    /// </summary>
    internal Vector3 Leans(int triangle)
    {
        // WorldCorners swaps b and c when mirrored, so edges ab, bc, ca become ac, cb, ba: the
        // first and last lean trade places and the middle one stays.
        var leans = surface!.Leans(triangle);
        return mirrored ? new Vector3(leans.Z, leans.Y, leans.X) : leans;
    }

    internal override bool Place(ref SolidShape shape)
    {
        if (mesh is null || mesh.Triangles.Length == 0)
            return ColliderChecks.Refuse(this, "has no mesh");
        surface = MeshSurface.Of(mesh);
        toWorld = Transform.ToWorld;
        // A negative determinant, as from a scale of (-1, 1, 1), means that the transform turns
        // the winding of the triangles round.
        mirrored = toWorld.GetDeterminant() < 0;
        shape.Kind = ShapeKind.Other;
        shape.Center = toWorld.Translation;
        shape.Rotation = Transform.Rotation;
        // Half carries the object's scale here, not half of a size.
        shape.Half = Transform.Scale;
        var size = surface.Bounds.Transformed(toWorld).Size;
        // Adding the two vectors lets one check catch a bad number in either. An object flattened
        // to scale 0 along an axis has no inverse, and is then reported as having no size.
        return ColliderChecks.IsFinite(this, size + toWorld.Translation)
            && (Matrix4x4.Invert(toWorld, out toLocal) || ColliderChecks.HasSize(this, 0));
    }

    /// <summary>Passes all triangles whose bounding boxes overlap the area to the visitor.</summary>
    internal void Visit<T>(in Bounds area, ref T visitor) where T : struct, ITriangleVisitor
    {
        var inner = new AreaVisitor<T>(this, ref visitor);
        // A rotated area grows when it is boxed again in mesh space, so visitors may also receive
        // triangles that lie outside the original area.
        surface!.Tree.Query(ref inner, area.Transformed(toLocal), ~0);
    }

    internal override bool CastRay(Vector3 origin, Vector3 direction, ref RayHit hit)
    {
        // The direction is not normalized after the transform, so distances along the ray stay
        // those of the world. At scale 2, a direction of length 1 becomes 0.5 long; a triangle 3
        // mesh units away is met at 6, its distance in the world.
        var ray = new RayVisitor
        {
            Surface = surface!, Origin = Vector3.Transform(origin, toLocal), Direction = Vector3.TransformNormal(direction, toLocal), Triangle = -1,
        };
        surface!.Tree.Cast(ref ray, ray.Origin, ray.Direction, Vector3.Zero, hit.Distance, ~0);
        if (ray.Triangle < 0)
            return false;
        // World corners give a normal that is right under uneven scale and mirroring. The weights
        // keep the mesh's own corner order, which TextureCoordinatesAt needs.
        var (a, b, c) = WorldCorners(ray.Triangle);
        hit = new RayHit
        {
            Point = origin + direction * ray.Way, Normal = Vector3.Normalize(Vector3.Cross(b - a, c - a)), Distance = ray.Way, Collider = this,
            Triangle = ray.Triangle, CornerWeights = new Vector3(1 - ray.WeightB - ray.WeightC, ray.WeightB, ray.WeightC),
        };
        return true;
    }

    internal override bool CastShape(in SolidShape moving, Vector3 direction, ref RayHit hit)
    {
        // Half the size of the moving shape's box in mesh space. The translation is dropped
        // because this is a size, not a place.
        var extent = Bounds.Around(Vector3.Zero, moving.Extent * 2).Transformed(toLocal with { Translation = Vector3.Zero }).Max;
        var sweep = new SweepVisitor { Collider = this, Moving = moving, Direction = direction, Triangle = -1 };
        surface!.Tree.Cast(ref sweep, Vector3.Transform(moving.Center, toLocal), Vector3.TransformNormal(direction, toLocal), extent, hit.Distance, ~0);
        if (sweep.Triangle < 0)
            return false;
        hit = new RayHit { Point = sweep.Point, Normal = sweep.Normal, Distance = sweep.Way, Collider = this, Triangle = sweep.Triangle };
        hit.CornerWeights = Weights(hit);
        return true;
    }

    internal override bool Overlaps(in SolidShape shape)
    {
        var test = new TriangleOverlap { Shape = shape };
        Visit(shape.Bounds, ref test);
        return test.Found;
    }

    internal override Vector3 WayOut(in SolidShape shape)
    {
        var escape = new TriangleEscape { Shape = shape };
        Visit(shape.Bounds, ref escape);
        return escape.Way;
    }

    internal override Vector3 NearestPoint(Vector3 point)
    {
        // The search begins in a small box that grows: most of the mesh is never searched.
        var whole = CurrentBounds;
        // Nothing is nearer than the mesh's bounding box, so the search starts just beyond that
        // distance, or at 1/64 of the box's diagonal if that is more.
        var reach = MathF.Max(Vector3.Distance(point, Vector3.Clamp(point, whole.Min, whole.Max)) * 1.01f, whole.Size.Length() / 64);
        var nearest = new NearestTriangle { Point = point, Distance = float.PositiveInfinity };
        // A hit counts only if it lies within reach, since a box's corners stick out further than
        // its sides. With reach 1, a point found at 1.5 gives 2.25 > 1, so a search with reach 2
        // follows, and 2.25 <= 4 ends it. The upper limit stops the loop if nothing is found.
        for (; nearest.Distance > reach * reach && reach < 1e9f; reach *= 2)
            Visit(Bounds.Around(point, new Vector3(reach * 2)), ref nearest);
        return nearest.Nearest;
    }

    internal override Vector2 TextureCoordinatesAt(in RayHit hit)
    {
        var (uvs, corners) = (surface!.Mesh.Uvs, surface.Mesh.Triangles);
        if (hit.Triangle < 0 || uvs.Length == 0)
            return Vector2.Zero;
        var first = hit.Triangle * 3;
        return uvs[corners[first]] * hit.CornerWeights.X + uvs[corners[first + 1]] * hit.CornerWeights.Y + uvs[corners[first + 2]] * hit.CornerWeights.Z;
    }

    private (Vector3 A, Vector3 B, Vector3 C) WorldCorners(int triangle)
    {
        var (a, b, c) = surface!.Corners(triangle);
        (a, b, c) = (Vector3.Transform(a, toWorld), Vector3.Transform(b, toWorld), Vector3.Transform(c, toWorld));
        // Swapping two corners restores the winding, so that the cross product of the edges still
        // points out of the surface.
        return mirrored ? (a, c, b) : (a, b, c);
    }

    private Vector3 Weights(in RayHit hit)
    {
        var (a, b, c) = surface!.Corners(hit.Triangle);
        var point = Vector3.Transform(hit.Point, toLocal);
        var whole = Vector3.Cross(b - a, c - a);
        // Dividing by the squared length turns the dot products below into shares of the triangle.
        // For a (0,0,0), b (1,0,0), c (0,1,0) and point (0.25,0.5,0) the weights are 0.25, 0.25
        // and 0.5. A triangle without area gives all weight to its first corner.
        var area = whole.LengthSquared();
        if (area == 0)
            return Vector3.UnitX;
        var atB = Vector3.Dot(Vector3.Cross(point - a, c - a), whole) / area;
        var atC = Vector3.Dot(Vector3.Cross(b - a, point - a), whole) / area;
        return new Vector3(1 - atB - atC, atB, atC);
    }

    private ref struct AreaVisitor<T>(MeshCollider collider, ref T visitor) : ITreeVisitor where T : struct, ITriangleVisitor
    {
        /// <summary>
        /// A reference, so that results land in the caller's struct and not in a copy.
        /// </summary>
        private readonly ref T visitor = ref visitor;

        public readonly float Visit(int item, float reach)
        {
            var (a, b, c) = collider.WorldCorners(item);
            visitor.Visit(a, b, c, item);
            // An unchanged reach keeps the search from narrowing, as every overlapping triangle is
            // wanted.
            return reach;
        }
    }

    private struct RayVisitor : ITreeVisitor
    {
        public MeshSurface Surface;
        public Vector3 Origin, Direction;
        public int Triangle;
        public float Way, WeightB, WeightC;

        public float Visit(int item, float reach)
        {
            var (a, b, c) = Surface.Corners(item);
            if (!ShapeRays.Triangle(Origin, Direction, a, b, c, out var way, out var weightB, out var weightC) || way > reach)
                return reach;
            (Triangle, Way, WeightB, WeightC) = (item, way, weightB, weightC);
            // The shorter reach makes the tree search only for hits at least as near as this one.
            return way;
        }
    }

    private struct SweepVisitor : ITreeVisitor
    {
        public MeshCollider Collider;
        public SolidShape Moving;
        public Vector3 Direction, Point, Normal;
        public int Triangle;
        public float Way;

        public float Visit(int item, float reach)
        {
            var (a, b, c) = Collider.WorldCorners(item);
            if (!ShapeSweeps.CastTriangle(Moving, Direction, reach, a, b, c, out var way, out var point, out var normal))
                return reach;
            (Triangle, Way, Point, Normal) = (item, way, point, normal);
            return way;
        }
    }

    private struct NearestTriangle : ITriangleVisitor
    {
        public Vector3 Point, Nearest;
        /// <summary>Square of the distance between <see cref="Point"/> and <see cref="Nearest"/>.</summary>
        public float Distance;

        public void Visit(Vector3 a, Vector3 b, Vector3 c, int triangle)
        {
            var candidate = ShapeOverlaps.ClosestOnTriangle(Point, a, b, c);
            var distance = Vector3.DistanceSquared(Point, candidate);
            if (distance < Distance)
                (Distance, Nearest) = (distance, candidate);
        }
    }
}
