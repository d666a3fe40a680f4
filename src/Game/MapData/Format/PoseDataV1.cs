namespace Game;

/// <summary>A position in the world, as it is saved in map files.</summary>
public sealed class PositionDataV1
{
    public Vector3 position;

    internal bool IsZero => MapFormat.IsZero(position);
}

/// <summary>A position in the world and a rotation, as they are saved in map files. The angles are in degrees, from 0 to 360.</summary>
public sealed class PositionRotationDataV1
{
    public Vector3 position, rotation;

    public PositionRotationDataV1() { }

    public PositionRotationDataV1(Transform source) : this(source.Position, source.Angles) { }

    public PositionRotationDataV1(Vector3 position, Vector3 rotation) => (this.position, this.rotation) = (position, MapFormat.Turn(rotation));

    internal bool IsZero => MapFormat.IsZero(position) && MapFormat.IsZero(rotation);

    public void CopyTo(Transform target) => (target.Position, target.Angles) = (position, rotation);
}

/// <summary>Like <see cref="PositionRotationDataV1"/>, with the object's own scale in addition.</summary>
public sealed class TransformDataV1
{
    public Vector3 position, rotation, scale;

    public TransformDataV1() { }

    public TransformDataV1(Transform source) : this(source.Position, source.Angles, source.LocalScale) { }

    public TransformDataV1(Vector3 position, Vector3 rotation, Vector3 scale) =>
        (this.position, this.rotation, this.scale) = (position, MapFormat.Turn(rotation), scale);

    public void CopyTo(Transform target)
    {
        (target.Position, target.Angles, target.LocalScale) = (position, rotation, scale);
    }
}
