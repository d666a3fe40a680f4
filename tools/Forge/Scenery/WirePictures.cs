namespace Forge.Scenery;

/// <summary>
/// Paints flat things that have no body: a net of wire that repeats, a single wire, a mark on a runway, and a puddle whose edge fades into
/// the ground.
/// </summary>
public sealed class WirePictures : Maker
{
    private const int size = 128;

    public override void Make(string folder)
    {
        var steel = new Vector3(0.44f, 0.455f, 0.463f);
        Write("wire-net", steel, (x, y) => (0.035f - MathF.Min(Wrapped(x - y), Wrapped(x + y - 1)) * 0.707f) * size + 0.5f);
        Write("wire", steel, (x, _) => (0.1f - MathF.Abs(x - 0.5f)) * size + 0.5f);
        Write("paint", new(0.85f, 0.81f, 0.72f), (x, y) => MathF.Min((0.225f - MathF.Abs(x - 0.5f)) * size, (0.25f - MathF.Abs(y - 0.5f)) * size) + 0.5f);
        Write("puddle", Vector3.One, (x, y) =>
        {
            var inside = 0.33f + 0.3f * (Noise.At(x * 3.5f + 4, y * 3.5f) - 0.5f) + 0.12f * (Noise.At(x * 9, y * 9 + 7) - 0.5f) - Vector2.Distance(new(x, y), new(0.5f));
            return MathF.Max(MathF.Min(inside * 28, 1), MathF.Min(inside * 5 + 0.4f, 0.4f));      // the ground around it is wet
        });

        static float Wrapped(float way) => MathF.Min(MathF.Abs(way), 1 - MathF.Abs(way));

        void Write(string name, Vector3 color, Func<float, float, float> opacity)
        {
            var picture = new Texture(size, size);
            for (var i = 0; i < size * size; i++)
                picture[i % size, i / size] = new Color(color.X, color.Y, color.Z, Math.Clamp(opacity((i % size + 0.5f) / size, (i / size + 0.5f) / size), 0, 1));
            PictureFile.Write(picture, Path.Combine(folder, $"textures/{name}.png"));
        }
    }
}
