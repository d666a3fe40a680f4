namespace Engine;

/// <summary>How a mesh graph is built: a turned box, what counts in it, and who shall walk there. Lengths in metres.</summary>
public sealed record NavMeshSettings(string Name, Vector3 Center, Vector3 Size)
{
    /// <summary>Pitch, yaw and roll of the box.</summary>
    public Vector3 Euler { get; init; }
    public bool FromColliders { get; init; } = true;
    public bool FromRenderMeshes { get; init; }
    public int LayerMask { get; init; } = -1;
    /// <summary>Whether <see cref="TileSizeVoxels"/> holds. The scan works in tiles anyway, without a visible seam.</summary>
    public bool Tiled { get; init; } = true;
    public int TileSizeVoxels { get; init; } = 128;
    public float CellSize { get; init; } = 0.3f;
    public float CharacterRadius { get; init; } = 0.5f;
    public float ClimbHeight { get; init; } = 0.5f;
    public float WalkableHeight { get; init; } = 2;
    /// <summary>Degrees.</summary>
    public float MaxSlope { get; init; } = 45;
    /// <summary>Islands of fewer cells are left out.</summary>
    public int MinRegionSize { get; init; } = 10;
    public float MaxEdgeLength { get; init; } = 20;

    internal int CellsX => Math.Max((int)(Size.X / CellSize + 0.5f), 1);
    internal int CellsZ => Math.Max((int)(Size.Z / CellSize + 0.5f), 1);

    /// <summary>From the world to a space that starts at the lowest corner of the box and runs along its edges.</summary>
    internal Matrix4x4 ToBox =>
        Matrix4x4.CreateTranslation(-Center) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Maths.FromAngles(Euler))) * Matrix4x4.CreateTranslation(Size / 2);

    internal Matrix4x4 FromBox =>
        Matrix4x4.CreateTranslation(-Size / 2) * Matrix4x4.CreateFromQuaternion(Maths.FromAngles(Euler)) * Matrix4x4.CreateTranslation(Center);

    internal Bounds WorldBounds => new Bounds(Vector3.Zero, Size).Transformed(FromBox);
}
