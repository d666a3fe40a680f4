namespace Engine;

/// <summary>Says how a mesh graph is built: the box that is scanned, which things in it count, and who will walk there. Lengths are in metres.</summary>
public sealed record NavMeshSettings(string Name, Vector3 Center, Vector3 Size)
{
    /// <summary>Rotation of the box: pitch, yaw and roll in degrees.</summary>
    public Vector3 Euler { get; init; }
    public bool FromColliders { get; init; } = true;
    public bool FromRenderMeshes { get; init; }
    public int LayerMask { get; init; } = -1;
    /// <summary>
    /// Whether all tiles have the size <see cref="TileSizeVoxels"/>; if not, the scan chooses a size. Either way, no borders between tiles can be
    /// seen in the result.
    /// </summary>
    public bool Tiled { get; init; } = true;
    public int TileSizeVoxels { get; init; } = 128;
    public float CellSize { get; init; } = 0.3f;
    public float CharacterRadius { get; init; } = 0.5f;
    public float ClimbHeight { get; init; } = 0.5f;
    public float WalkableHeight { get; init; } = 2;
    /// <summary>The steepest slope that can be walked on, in degrees.</summary>
    public float MaxSlope { get; init; } = 45;
    /// <summary>The smallest separate piece of ground that is kept, in cells.</summary>
    public int MinRegionSize { get; init; } = 10;
    public float MaxEdgeLength { get; init; } = 20;

    internal int CellsX => Math.Max((int)(Size.X / CellSize + 0.5f), 1);
    internal int CellsZ => Math.Max((int)(Size.Z / CellSize + 0.5f), 1);

    /// <summary>The matrix from the world to the box, whose space begins at its lowest corner and runs along its edges.</summary>
    internal Matrix4x4 ToBox =>
        Matrix4x4.CreateTranslation(-Center) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Maths.FromAngles(Euler))) * Matrix4x4.CreateTranslation(Size / 2);

    internal Matrix4x4 FromBox =>
        Matrix4x4.CreateTranslation(-Size / 2) * Matrix4x4.CreateFromQuaternion(Maths.FromAngles(Euler)) * Matrix4x4.CreateTranslation(Center);

    internal Bounds WorldBounds => new Bounds(Vector3.Zero, Size).Transformed(FromBox);
}
