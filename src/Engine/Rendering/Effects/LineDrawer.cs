namespace Engine;

/// <summary>Draws all lines and trails in one call, and then each that has a picture.</summary>
internal sealed class LineDrawer : Drawer
{
    private const int rows = 4;
    private readonly List<(int First, int Count, Material Material)> pictured = [];
    private int first, count;

    public override void Prepare(Picture picture)
    {
        var layers = picture.View.Layers;
        pictured.Clear();
        foreach (var line in LineRenderer.Active)
            if (line.Material is { MainTexture: not null } material && (layers & 1u << line.Object.Layer) != 0)
            {
                var begin = picture.Instances.Count;
                Write(line, picture.Instances);
                pictured.Add((begin, (picture.Instances.Count - begin) / rows, material));
            }
        first = picture.Instances.Count;
        foreach (var line in LineRenderer.Active)
            if (line.Material is not { MainTexture: not null } && (layers & 1u << line.Object.Layer) != 0)
                Write(line, picture.Instances);
        foreach (var trail in TrailRenderer.Active)
            if ((layers & 1u << trail.Object.Layer) != 0)
                Write(trail, picture.View.Eye, picture.Instances);
        foreach (var (from, to, color, width) in DebugLines.All)
            Write(picture.Instances, from, to, width, width, color.ToVector(), color.ToVector());
        count = (picture.Instances.Count - first) / rows;
    }

    public override void DrawClear(Picture picture)
    {
        if (count == 0 && pictured.Count == 0)
            return;
        Card.SetBlending(BlendMode.Premultiplied);
        if (count > 0)
        {
            ShaderProgram.Get("lines").Use().SetFirstRow(first);
            Painter.DrawStrip(4, count);
        }
        foreach (var (begin, pieces, material) in pictured)
        {
            var shader = ShaderProgram.Get("lines", "PICTURED").Use();
            shader.Set(material);
            shader.SetFirstRow(begin);
            shader.Set("pieces", pieces);
            Painter.DrawStrip(4, pieces);
        }
    }

    private static void Write(LineRenderer line, RecordStream stream)
    {
        var points = line.Positions;
        var pieces = points.Length - (line.Loop ? 0 : 1);
        var tint = line.Material is { } material ? material.Color.ToVector() : Vector4.One;
        for (var i = 0; i < pieces; i++)
        {
            var (from, to) = (points[i], points[(i + 1) % points.Length]);
            if (!line.UseWorldSpace)
                (from, to) = (line.Transform.ToWorldPoint(from), line.Transform.ToWorldPoint(to));
            float a = i / (float)pieces, b = (i + 1) / (float)pieces;
            Write(stream, from, to, Maths.Lerp(line.StartWidth, line.EndWidth, a) * line.WidthMultiplier, Maths.Lerp(line.StartWidth, line.EndWidth, b) * line.WidthMultiplier,
                Shine(Color.Lerp(line.StartColor, line.EndColor, a), line.Brightness) * tint, Shine(Color.Lerp(line.StartColor, line.EndColor, b), line.Brightness) * tint);
        }
    }

    private static void Write(TrailRenderer trail, Vector3 eye, RecordStream stream)
    {
        if (trail.Count == 0)
            return;
        // The newest piece reaches to where the object is now.
        var (to, b) = (trail.Transform.Position, 0f);
        for (var i = 0; i < trail.Count; i++)
        {
            var (from, time) = trail.Point(i);
            var a = Math.Clamp((Clock.Time - time) / trail.Time, 0, 1);
            var widest = trail.WidthAtMetre > 0 ? trail.WidthAtMetre * Distance(eye, from, to) : float.MaxValue;
            Write(stream, from, to, MathF.Min(Maths.Lerp(trail.StartWidth, trail.EndWidth, a), widest), MathF.Min(Maths.Lerp(trail.StartWidth, trail.EndWidth, b), widest),
                Shine(Color.Lerp(trail.StartColor, trail.EndColor, a), trail.Brightness), Shine(Color.Lerp(trail.StartColor, trail.EndColor, b), trail.Brightness));
            (to, b) = (from, a);
        }
    }

    /// <summary>From a point to the nearest of a stretch.</summary>
    private static float Distance(Vector3 point, Vector3 from, Vector3 to)
    {
        var way = to - from;
        return Vector3.Distance(point, from + way * Math.Clamp(Vector3.Dot(point - from, way) / MathF.Max(way.LengthSquared(), 1e-6f), 0, 1));
    }

    private static Vector4 Shine(Color color, float brightness) => color.ToVector() with { W = color.A * MathF.Max(brightness, 1) };

    private static void Write(RecordStream stream, Vector3 from, Vector3 to, float startWidth, float endWidth, Vector4 startColor, Vector4 endColor)
    {
        var record = stream.Add(rows);
        record[0] = new Vector4(from, startWidth);
        record[1] = new Vector4(to, endWidth);
        record[2] = startColor;
        record[3] = endColor;
    }
}
