using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// Makes walls block the light of lamps. For each lamp that stands still, rays measure how far its light reaches in every direction. The distances
/// are stored in a small square texture, onto which all directions are unfolded. Soldiers and vehicles don't block the light, because they move.
/// </summary>
internal sealed class LampWalls
{
    /// <summary>
    /// The width of a lamp's square in pixels, and the number of rays in each frame. With these values, a street of lamps is ready within a second,
    /// and no frame takes noticeably longer.
    /// </summary>
    private const int side = 64, raysEachFrame = 1024;
    /// <summary>
    /// For how many pictures a lamp must stay in the same place before rays are cast for it. Otherwise they would be wasted on lights that burn
    /// only for a moment.
    /// </summary>
    private const int picturesAtRest = 4;
    private readonly Square[] squares = [.. Enumerable.Range(0, FrameConstants.MaxLamps).Select(_ => new Square())];
    private CardObject? texture;
    private int budget, lastFrame = -1;

    private sealed class Square
    {
        public readonly float[] Reaches = new float[side * side];
        public Light? Light;
        public Vector3 At;
        public Quaternion Turn;
        public int Rested, Done, LastUsed = -1;
        public bool IsComplete => Done == side * side;
    }

    public void Bind()
    {
        if (texture is null || texture.IsLost)
        {
            texture = Targets.MakeDepthLayers(side, squares.Length);
            foreach (var square in squares)
                square.Light = null;
        }
        Card.Bind(Unit.LampWalls, TextureTarget.Texture2DArray, texture.Id);
        // A reference to a lamp of an old level would keep all of that level in memory.
        foreach (var square in squares)
            if (square.Light is { IsAlive: false })
                square.Light = null;
    }

    /// <summary>The number of a lamp's square, or -1 while it isn't ready and walls don't block the lamp's light yet.</summary>
    public int Find(Light light)
    {
        if (lastFrame != Clock.Frame)
            (lastFrame, budget) = (Clock.Frame, raysEachFrame);
        var number = 0;
        while (number < squares.Length && !ReferenceEquals(squares[number].Light, light))
            number++;
        if (number == squares.Length)
            number = TakeOldest(light);
        var own = squares[number];
        own.LastUsed = Clock.Frame;
        var (at, turn) = (light.Transform.Position, light.Transform.Rotation);
        if (at != own.At || turn != own.Turn)
            (own.At, own.Turn, own.Rested, own.Done) = (at, turn, 0, 0);
        if (!own.IsComplete && ++own.Rested > picturesAtRest && budget > 0)
            Measure(own, number);
        return own.IsComplete ? number : -1;
    }

    private int TakeOldest(Light light)
    {
        var oldest = 0;
        for (var i = 1; i < squares.Length; i++)
            if (squares[i].LastUsed < squares[oldest].LastUsed)
                oldest = i;
        (squares[oldest].Light, squares[oldest].Done, squares[oldest].Rested) = (light, 0, 0);
        return oldest;
    }

    private void Measure(Square own, int number)
    {
        while (!own.IsComplete && budget > 0)
            MeasureRow(own);
        if (own.IsComplete)
        {
            Card.Bind(Unit.Upload, TextureTarget.Texture2DArray, texture!.Id);
            Card.Gl.TexSubImage3D<float>(TextureTarget.Texture2DArray, 0, 0, 0, number, side, side, 1, PixelFormat.DepthComponent, PixelType.Float, own.Reaches);
        }
    }

    private void MeasureRow(Square own)
    {
        var light = own.Light!;
        var ahead = light.Transform.Forward;
        var edge = light.Type == LightType.Spot ? MathF.Cos(MathF.Min(light.SpotAngle * 0.5f + 8, 180) * Maths.DegreesToRadians) : -2;
        var v = (own.Done / side + 0.5f) / side;
        for (var i = 0; i < side; i++, own.Done++)
        {
            var way = Unfold((i + 0.5f) / side, v);
            own.Reaches[own.Done] = 1;
            if (Vector3.Dot(way, ahead) < edge)
                continue;
            budget--;
            if (Physics.Raycast(own.At, way, out var hit, light.Range, light.WallLayers, triggers: false))
                own.Reaches[own.Done] = hit.Distance / light.Range;
        }
    }

    /// <summary>Converts a position on the square to a direction. The shader light.glsl does the opposite.</summary>
    private static Vector3 Unfold(float u, float v)
    {
        var (x, z) = (u * 2 - 1, v * 2 - 1);
        var y = 1 - MathF.Abs(x) - MathF.Abs(z);
        if (y < 0)
            (x, z) = ((1 - MathF.Abs(z)) * (x < 0 ? -1 : 1), (1 - MathF.Abs(x)) * (z < 0 ? -1 : 1));
        return Vector3.Normalize(new Vector3(x, y, z));
    }
}
