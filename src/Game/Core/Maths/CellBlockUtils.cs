/*
 * Provides a grid cell as an immutable value with arithmetic, distances and equality. Sums and
 * differences stay in whole numbers, while scaling goes through a float vector and is rounded back
 * to a cell.
 */
namespace Game;

/// <summary>Cells of a three-dimensional grid, which have whole numbers for coordinates.</summary>
public static class CellBlockUtils
{
    public readonly struct Coordinate(int x, int y, int z) : IEquatable<Coordinate>
    {
        public readonly int x = x, y = y, z = z;

        public static readonly Coordinate Zero = new(0, 0, 0);

        /// <summary>The cell nearest to a point. A coordinate halfway between two cells is rounded to the even one.</summary>
        public Coordinate(Vector3 v) : this((int)MathF.Round(v.X), (int)MathF.Round(v.Y), (int)MathF.Round(v.Z)) { }

        public Vector3 Vector3() => new(x, y, z);

        public static Coordinate operator +(Coordinate a, Coordinate b) => new(a.x + b.x, a.y + b.y, a.z + b.z);
        public static Coordinate operator -(Coordinate a, Coordinate b) => new(a.x - b.x, a.y - b.y, a.z - b.z);
        /// <summary>
        /// Rounds each axis after scaling: (1, 2, 3) * 0.5 is (0.5, 1, 1.5) and becomes (0, 1, 2).
        /// </summary>
        public static Coordinate operator *(Coordinate a, float factor) => new(a.Vector3() * factor);
        public static bool operator ==(Coordinate a, Coordinate b) => a.Equals(b);
        public static bool operator !=(Coordinate a, Coordinate b) => !a.Equals(b);

        /// <summary>
        /// Counts steps along the axes: from (0, 0, 0) to (1, 2, -2) it is 5, where Distance gives
        /// 3.
        /// </summary>
        public static int ManhattanDistance(Coordinate a, Coordinate b) => Math.Abs(a.x - b.x) + Math.Abs(a.y - b.y) + Math.Abs(a.z - b.z);
        public static float Distance(Coordinate a, Coordinate b) => (a - b).Vector3().Length();

        public bool Equals(Coordinate other) => x == other.x && y == other.y && z == other.z;
        public override bool Equals(object? other) => other is Coordinate cell && Equals(cell);
        /// <summary>
        /// Ignores the order of the axes, so (1, 2, 3) and (3, 2, 1) share the hash 0 and Equals
        /// tells them apart.
        /// </summary>
        public override int GetHashCode() => x ^ y ^ z;
    }
}
