namespace Game;

public sealed partial class TriggerVolume
{
    /// <summary>The shape and position of a trigger volume. The registry of volumes works on copies of it.</summary>
    public struct RuntimeData
    {
        /// <summary>The corners of the outline on the ground, in order.</summary>
        public List<Vector2> vertices = [];
        public float ceiling = 3, floor;
        [State] public Bounds worldBounds, localBounds;
        [State] public Matrix4x4 worldToLocalMatrix = Matrix4x4.Identity;
        [State] public bool actorQueryActive;

        public RuntimeData() { }

        public void GenerateBounds()
        {
            localBounds = default;
            for (var i = 0; i < vertices.Count; i++)
            {
                var corner = vertices[i].ToVector3XZ();
                localBounds = i == 0 ? new Bounds(corner with { Y = -floor }, corner with { Y = ceiling }) : localBounds.With(corner);
            }
            UpdateWorldBounds();
        }

        public void UpdateTransform(Matrix4x4 matrix)
        {
            worldToLocalMatrix = matrix;
            UpdateWorldBounds();
        }

        public void UpdateWorldBounds()
        {
            if (Matrix4x4.Invert(worldToLocalMatrix, out var toWorld))
                worldBounds = SMath.TransformBounds(localBounds, toWorld);
        }

        public readonly Vector3 WorldToLocal(Vector3 point) => Vector3.Transform(point, worldToLocalMatrix);

        public readonly bool PointIsInVolume(Vector3 point)
        {
            if (!worldBounds.Contains(point))
                return false;
            var local = WorldToLocal(point);
            if (!localBounds.Contains(local))
                return false;
            // A place lies inside if a straight line away from it crosses the outline an odd number of times.
            var isInside = false;
            for (var i = 0; i < vertices.Count; i++)
            {
                var (low, high) = (vertices[i], vertices[(i + 1) % vertices.Count]);
                if (low.Y > high.Y)
                    (low, high) = (high, low);
                if (local.Z >= low.Y && local.Z < high.Y && low.X + (local.Z - low.Y) * (high.X - low.X) / (high.Y - low.Y) < local.X)
                    isInside = !isInside;
            }
            return isInside;
        }
    }
}
