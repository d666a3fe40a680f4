namespace Forge.Scenery;

/// <summary>Paints what is too thin to be a body: a net of wire that repeats, and a single wire. Between them one looks through.</summary>
public sealed class WirePictures : Maker
{
    private const int size = 64;

    public override void Make(string folder)
    {
        Write("wire-net", (x, y) => MathF.Min(Wrapped(x - y), Wrapped(x + y - 1)) * 0.707f, 0.035f);
        Write("wire", (x, _) => MathF.Abs(x - 0.5f), 0.1f);

        static float Wrapped(float way) => MathF.Min(MathF.Abs(way), 1 - MathF.Abs(way));

        void Write(string name, Func<float, float, float> distance, float half)
        {
            var picture = new Texture(size, size);
            for (var i = 0; i < size * size; i++)
            {
                var away = distance((i % size + 0.5f) / size, (i / size + 0.5f) / size);
                picture[i % size, i / size] = new Color(0.44f, 0.455f, 0.463f, (half - away) * size + 0.5f);
            }
            PictureFile.Write(picture, Path.Combine(folder, $"textures/{name}.png"));
        }
    }
}
