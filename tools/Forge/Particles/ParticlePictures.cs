namespace Forge.Particles;

/// <summary>
/// Paints the textures of particles, in the order of <see cref="ParticlePicture"/>. Red and green say where the surface leans, so that
/// smoke is lit from the sun's side; blue is the hot middle, opacity the form.
/// </summary>
public sealed class ParticlePictures : Maker
{
    private const int side = 128;

    /// <summary>Gives for a place from -1 to 1 how the surface leans to the right and up, its heat and its opacity.</summary>
    private delegate Vector4 Form(Vector2 place);

    public override void Make(string folder)
    {
        Form[] forms = [Dot, Heap(3, 13, 0.34f), Heap(8, 16, 0.29f), Flame, Flash, Spark, Splash, Shard, Foam(7), Trail];
        const int columns = 4, rows = 3;
        var picture = new Texture(side * columns, side * rows);
        for (var i = 0; i < forms.Length; i++)
            for (var y = 0; y < side; y++)
                for (var x = 0; x < side; x++)
                {
                    var value = forms[i](new Vector2(x + 0.5f, y + 0.5f) / (side / 2f) - Vector2.One);
                    picture[i % columns * side + x, (rows - 1 - i / columns) * side + y] = new Color(value.X * 0.5f + 0.5f, value.Y * 0.5f + 0.5f, value.Z, value.W);
                }
        PictureFile.Write(picture, Path.Combine(folder, "textures/particles.png"));
    }

    private static float Smooth(float from, float to, float value)
    {
        var t = Math.Clamp((value - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }

    private static Vector4 Dot(Vector2 p) => new(p, Smooth(0.7f, 0, p.Length()), Smooth(1, 0.1f, p.Length()));

    /// <summary>Billows that run into each other without a crease, and fray at the edge.</summary>
    private static Form Heap(int seed, int count, float size)
    {
        var dice = new Dice(seed);
        var balls = new (Vector2 Middle, float Radius)[count];
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f + dice.Range(-0.4f, 0.4f));
            var far = MathF.Sqrt(i / (float)count);
            balls[i] = (new Vector2(cos, sin) * far * (0.88f - size), size * dice.Range(0.85f, 1.25f) * (1.15f - far * 0.35f));
        }
        return p =>
        {
            var (cover, all, height) = (1f, 0f, 0f);
            var lean = Vector2.Zero;
            foreach (var (middle, radius) in balls)
            {
                var from = (p - middle) / radius;
                cover *= 1 - 0.8f * Smooth(1.7f, 0.15f, from.Length());
                // The highest ball counts most, but those beside it have their share, so that no line parts them.
                var own = radius * (1 - from.LengthSquared());
                var share = MathF.Exp(own * 18);
                all += share;
                height += own * share;
                lean += from * share;
            }
            lean = lean / all + p * 0.3f;       // the whole heap is round too
            var frayed = 1 - cover - 0.7f * Smooth(0.2f, 0.9f, p.Length()) * (0.5f + 0.5f * Relief.Waves(p.X * 4, p.Y * 4, 3, seed));
            return new Vector4(lean / MathF.Max(1, lean.Length() / 0.95f), Smooth(-0.1f, 0.35f, height / all), Smooth(0, 0.8f, frayed) * Smooth(1, 0.4f, p.Length()));
        };
    }

    private static Vector4 Flame(Vector2 p)
    {
        var up = (p.Y + 1) / 2;
        var bend = 0.10f * MathF.Sin(up * 6);
        var width = 0.52f * MathF.Sqrt(Math.Max(MathF.Sin(MathF.PI * MathF.Pow(up, 0.62f)), 0)) * (1.05f - up * 0.55f);
        var from = MathF.Abs(p.X - bend) / Math.Max(width, 0.01f);
        return new Vector4(0, 0, Smooth(0.9f, 0.1f, from + up * 0.5f), Smooth(1, 0.55f, from) * Smooth(0, 0.08f, up) * Smooth(1, 0.9f, up));
    }

    private static Vector4 Flash(Vector2 p)
    {
        var angle = MathF.Atan2(p.Y, p.X);
        var spikes = 0.36f + 0.58f * MathF.Pow(MathF.Abs(MathF.Cos(angle * 2.5f + 0.4f)), 5) * (0.75f + 0.25f * MathF.Sin(angle * 2 + 1));
        var from = p.Length() / spikes;
        return new Vector4(0, 0, Smooth(0.75f, 0, p.Length() / 0.5f), Smooth(1, 0.35f, from));
    }

    private static Vector4 Spark(Vector2 p)
    {
        var from = new Vector2(p.X / (0.30f * (1 - 0.5f * p.Y)), p.Y).Length();
        return new Vector4(0, 0, Smooth(0.7f, 0, from), Smooth(0.98f, 0.3f, from));
    }

    private static Vector4 Splash(Vector2 p)
    {
        var dice = new Dice(5);
        var cover = 0f;
        for (var i = 0; i < 17; i++)
        {
            var (sin, cos) = MathF.SinCos(dice.Range(0, MathF.Tau));
            var middle = new Vector2(cos, sin) * dice.Range(0, 0.78f);
            cover = Math.Max(cover, Smooth(1, 0.7f, (p - middle).Length() / (dice.Range(0.05f, 0.24f) * (1.1f - middle.Length()))));
        }
        return new Vector4(p * 0.5f, 0.8f, cover);
    }

    private static Vector4 Shard(Vector2 p)
    {
        // A stone with five sides at uneven distances, and a ridge between its light and its dark half.
        var inside = 1f;
        for (var i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5 + 0.3f * MathF.Sin(i * 7));
            inside = Math.Min(inside, 0.55f + 0.18f * MathF.Sin(i * 2.7f) - (p.X * cos + p.Y * sin));
        }
        var lean = p.X * 0.8f + p.Y * 0.5f > 0.05f ? new Vector2(0.6f, 0.2f) : new Vector2(-0.3f, 0.5f);
        return new Vector4(lean, 0.6f, Smooth(0, 0.05f, inside));
    }

    /// <summary>Foam of burst bubbles: only the borders between them are left, thick in the middle and fine as lace at the edge.</summary>
    private static Form Foam(int seed)
    {
        var dice = new Dice(seed);
        var bubbles = new Vector2[120];
        foreach (ref var middle in bubbles.AsSpan())
            middle = new Vector2(dice.Range(-1f, 1f), dice.Range(-1f, 1f));
        return p =>
        {
            var (nearest, next) = (float.MaxValue, float.MaxValue);
            foreach (var middle in bubbles)
            {
                var away = Vector2.Distance(p, middle);
                (nearest, next) = away < nearest ? (away, nearest) : (nearest, MathF.Min(next, away));
            }
            var far = p.Length();
            return new Vector4(0, 0, 0.8f, Smooth(0.075f - 0.04f * far, 0.005f, next - nearest) * Smooth(1, 0.15f, far));
        };
    }

    /// <summary>
    /// A piece of a trail that runs from below to above. Each piece fades in as the one before fades out, so that no seam is seen.
    /// </summary>
    private static Vector4 Trail(Vector2 p)
    {
        var across = MathF.Abs(p.X) * (1.2f + 0.14f * MathF.Sin(p.Y * 4 + 1) + 0.06f * MathF.Sin(p.Y * 9));
        return new Vector4(p, Smooth(0.9f, 0.1f, across), Smooth(1, 0.25f, across) * Smooth(1, 0, MathF.Abs(p.Y)));
    }
}
