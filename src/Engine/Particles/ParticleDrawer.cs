namespace Engine;

/// <summary>Draws the particles of all systems in one call. Their colours are premultiplied, so that smoke can cover and fire can add light in the same call.</summary>
internal sealed class ParticleDrawer : Drawer
{
    private const int rows = 5, systemsInPiece = 8;
    private const string file = "textures/particles";
    private static readonly Comparison<(float Distance, ParticleSystem System)> farthestFirst = static (a, b) => b.Distance.CompareTo(a.Distance);
    private readonly List<(float Distance, ParticleSystem System)> seen = [];
    private readonly List<int> firstRows = [];      // for each system in sight, where its particles begin in the stream of instances
    private readonly Action<int> writePiece;
    private Picture picture = null!;
    private Texture? pictures;
    private int first, count;

    public ParticleDrawer() => writePiece = WritePiece;

    public override void Prepare(Picture picture)
    {
        this.picture = picture;
        if (pictures is null)
            ReadAhead();
        seen.Clear();
        firstRows.Clear();
        foreach (var system in ParticleSystem.Active)
            if (system.Flight.Count > 0 && (picture.View.Layers & 1u << system.Object.Layer) != 0 && picture.View.Sees(system.Flight.Sphere))
                seen.Add((Vector3.Distance(picture.View.Eye, new Vector3(system.Flight.Sphere.X, system.Flight.Sphere.Y, system.Flight.Sphere.Z)), system));
        seen.Sort(farthestFirst);
        first = picture.Instances.Count;
        foreach (var (_, system) in seen)
        {
            firstRows.Add(picture.Instances.Count);
            picture.Instances.Add(system.Flight.Count * rows);
        }
        picture.Writing.Add((seen.Count + systemsInPiece - 1) / systemsInPiece, writePiece, isLarge: seen.Count > systemsInPiece);
        count = (picture.Instances.Count - first) / rows;
    }

    public override void DrawClear(Picture picture)
    {
        if (count == 0)
            return;
        pictures ??= Content.Has<Texture>(file) ? Content.Load<Texture>(file) : ParticleDot();
        var shader = ShaderProgram.Get("particles").Use();
        Card.Bind(Unit.Material, Silk.NET.OpenGL.TextureTarget.Texture2D, pictures!.Handle);
        shader.Set("pictures", Unit.Material);
        shader.SetFirstRow(first);
        Card.SetBlending(BlendMode.Premultiplied);
        Painter.DrawStrip(4, count);
    }

    /// <summary>
    /// Loads the texture that holds the images of all particles ahead of time: otherwise the first shot of a battle would wait for the
    /// file.
    /// </summary>
    private void ReadAhead()
    {
        if (!Content.Has<Texture>(file))
            return;
        Engine.ReadAhead.Begin(file);
        if (Engine.ReadAhead.IsDone)
            pictures = Content.Load<Texture>(file);
    }

    private void WritePiece(int piece)
    {
        for (var i = piece * systemsInPiece; i < Math.Min((piece + 1) * systemsInPiece, seen.Count); i++)
            Write(seen[i].System, picture.Instances.At(firstRows[i], seen[i].System.Flight.Count * rows));
    }

    private void Write(ParticleSystem system, Span<Vector4> rowsOf)
    {
        var camera = picture.Camera.Transform;
        var (right, up, ahead) = (camera.Right, camera.Up, camera.Forward);
        var at = 0;
        var cloud = new ParticleCloud();
        if (IsCloud(system) && !system.IsLocal)
            system.Flight.Sort(picture.View.Eye);
        foreach (ref readonly var p in system.Flight.All)
        {
            var life = p.Age / p.Life;
            var size = p.Size * (system.SizeOverLife?.At(life) ?? 1) / 2;
            var color = p.Color * ColorAt(system.Colors, life);
            var position = system.IsLocal ? system.Transform.ToWorldPoint(p.Position) : p.Position;
            var view = position - picture.View.Eye;
            var (x, y) = Axes(system, p, size, view, right, up, ahead);
            cloud.Add(view, size, life);
            rowsOf[at++] = new Vector4(position, (int)PictureOf(system, p));
            rowsOf[at++] = new Vector4(x * size, system.Glow);
            rowsOf[at++] = new Vector4(y * size, system.Softness);
            rowsOf[at++] = color;
            at++;
        }
        var light = LightOf(system, cloud);
        for (var i = rows - 1; i < rowsOf.Length; i += rows)
            rowsOf[i] = light;
    }

    /// <summary>
    /// How the particles of a system are lit, as the shader reads it: the middle of their cloud and 1 / its radius. The last number is 0 if
    /// each particle is lit separately, and negative if the particles glow; without its sign it is their brightness.
    /// </summary>
    private Vector4 LightOf(ParticleSystem system, in ParticleCloud cloud) =>
        system.Brightness >= 0 ? new Vector4(0, 0, 0, -MathF.Max(system.Brightness, 1e-6f)) : IsCloud(system) ? cloud.Shape(picture.View.Eye) : Vector4.Zero;

    /// <summary>
    /// Chooses the image of a particle in the texture. Puffs have two, so that they don't all look alike, and a smooth third one for trails, where
    /// the lumps in the other two would stand out.
    /// </summary>
    private static ParticlePicture PictureOf(ParticleSystem system, in Particle p) =>
        system.Picture != ParticlePicture.Puff ? system.Picture
        : system.IsTrail && p.Way.Length() > p.Size * 0.3f ? ParticlePicture.Trail
        : p.Chance > 0.5f ? ParticlePicture.Cloud : ParticlePicture.Puff;

    /// <summary>Whether the particles are lit as one cloud. Those of a ring are not: it has nothing in its middle.</summary>
    private static bool IsCloud(ParticleSystem system) =>
        system.Brightness < 0 && system.Picture is (ParticlePicture.Puff or ParticlePicture.Cloud) && system.Source != ParticleSource.Ring;

    private static (Vector3 X, Vector3 Y) Axes(ParticleSystem system, in Particle p, float size, Vector3 view, Vector3 right, Vector3 up, Vector3 ahead)
    {
        if (p.Lies is { } rotation)
            return (Vector3.Transform(Vector3.UnitX, rotation), Vector3.Transform(Vector3.UnitZ, rotation));
        if (system.Stretch > 0)
        {
            var velocity = system.IsLocal ? system.Transform.ToWorldDirection(p.Velocity) : p.Velocity;
            var way = velocity.Normalized();
            if (way != Vector3.Zero)
                return (Vector3.Cross(way, view).Normalized(), way * (1 + velocity.Length() * system.Stretch / Math.Max(p.Size, 0.01f)));
        }
        if (system.IsTrail)
        {
            var towards = view.Normalized();
            var seen = p.Way - towards * Vector3.Dot(p.Way, towards);
            var back = -seen.Normalized();
            if (back != Vector3.Zero)
                return (Vector3.Cross(back, towards) * (p.Angle > MathF.PI ? 1 : -1), back * (1 + seen.Length() / MathF.Max(size, 0.01f)));
        }
        var (sin, cos) = MathF.SinCos(p.Angle);
        return (right * cos + up * sin, up * cos - right * sin);
    }

    private static Vector4 ColorAt(ColorKey[] keys, float life)
    {
        if (keys.Length == 0)
            return new Vector4(1, 1, 1, MathF.Min((1 - life) * 3, 1));
        var i = 0;
        while (i < keys.Length && keys[i].Time <= life)
            i++;
        if (i == 0 || i == keys.Length)
            return keys[Math.Min(i, keys.Length - 1)].Color.ToVector();
        var (a, b) = (keys[i - 1], keys[i]);
        return Vector4.Lerp(a.Color.ToVector(), b.Color.ToVector(), (life - a.Time) / (b.Time - a.Time));
    }

    /// <summary>Makes a texture with a round dot in place of each particle's image, for when the file is missing.</summary>
    private static Texture ParticleDot()
    {
        Log.Warning("textures/particles.png is missing: all particles are dots");
        const int side = 32;
        var texture = new Texture(side * 4, side * 3);
        for (var y = 0; y < texture.Height; y++)
            for (var x = 0; x < texture.Width; x++)
            {
                var from = new Vector2(x % side - side / 2f + 0.5f, y % side - side / 2f + 0.5f) / (side / 2f);
                texture[x, y] = new Color(from.X * 0.5f + 0.5f, from.Y * 0.5f + 0.5f, 1, Math.Clamp((1 - from.Length()) * 2, 0, 1));
            }
        return texture;
    }
}
