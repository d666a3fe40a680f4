namespace Game;

/// <summary>Moves a camera a little, as if it were held by hand.</summary>
public sealed class CameraSway : Component
{
    public float magnitude = 0.1f, frequency = 0.001f;
    private Vector3 startPosition;

    protected override void OnStarted() => startPosition = Transform.Position;

    protected override void OnFrame()
    {
        var t = Clock.Time * frequency;
        Transform.Position = startPosition + magnitude * new Vector3(MathF.Sin(t * 31), MathF.Sin(t * 83), MathF.Sin(t * 23));
    }
}
