namespace Game;

/// <summary>Draws coloured lines in the level while its object is active.</summary>
internal sealed class LinePicture : Component
{
    private readonly List<(Vector3 From, Vector3 To, Color Color)> lines = [];

    public void Add(Vector3 from, Vector3 to, Color color) => lines.Add((from, to, color));

    protected override void OnLateFrame()
    {
        foreach (var (from, to, color) in lines)
            DebugLines.Draw(from, to, color, width: 0.15f);
    }
}
