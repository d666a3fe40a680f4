/*
 * Turns lines, trails and debug lines into records of four rows each, one or two for a segment,
 * and draws each record as one instance of a strip with four corners. Prepare must run first: it
 * appends the records to the picture's instance stream and notes where they begin, and DrawClear
 * relies on these row numbers and counts. Lines with a texture are written first, each with its
 * own range, so that all the rest forms one unbroken range.
 */
namespace Engine;

/// <summary>Draws all plain lines and trails in one call, and then each line that has a texture.</summary>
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
                Write(line, picture.View.Eye, picture.Instances);
                pictured.Add((begin, (picture.Instances.Count - begin) / rows, material));
            }
        first = picture.Instances.Count;
        // The exact opposite of the material test above, so no line is written twice. Lines
        // without a material come here too.
        foreach (var line in LineRenderer.Active)
            if (line.Material is not { MainTexture: not null } && (layers & 1u << line.Object.Layer) != 0)
                Write(line, picture.View.Eye, picture.Instances);
        foreach (var trail in TrailRenderer.Active)
            if ((layers & 1u << trail.Object.Layer) != 0)
                Write(trail, picture.View.Eye, picture.Instances);
        // Debug lines go straight to Add, so neither layers nor the width limit by distance apply
        // to them.
        foreach (var (from, to, color, width) in DebugLines.All)
            Add(picture.Instances, from, to, width, width, color.ToVector(), color.ToVector());
        // The stream counts rows, the draw call counts records: 12 added rows make 3.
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

    private static void Write(LineRenderer line, Vector3 eye, RecordStream stream)
    {
        var points = line.Positions;
        // An open line of 4 points has 3 pieces; a loop has 4, the last leading from point 3 back
        // to point 0. Without points nothing is written.
        var pieces = points.Length - (line.Loop ? 0 : 1);
        var tint = line.Material is { } material ? material.Color.ToVector() : Vector4.One;
        for (var i = 0; i < pieces; i++)
        {
            var (from, to) = (points[i], points[(i + 1) % points.Length]);
            if (!line.UseWorldSpace)
                (from, to) = (line.Transform.ToWorldPoint(from), line.Transform.ToWorldPoint(to));
            float a = i / (float)pieces, b = (i + 1) / (float)pieces;
            Write(stream, eye, line.WidthAtMetre, from, to, Maths.Lerp(line.StartWidth, line.EndWidth, a) * line.WidthMultiplier, Maths.Lerp(line.StartWidth, line.EndWidth, b) * line.WidthMultiplier,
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
            // Age as a share of the trail's time: a point 0.1 s old in a trail of 0.5 s gets 0.2.
            // It belongs to the older end; b is the newer end's share, carried over from the step
            // before.
            var a = Math.Clamp((Clock.Time - time) / trail.Time, 0, 1);
            Write(stream, eye, trail.WidthAtMetre, from, to, Maths.Lerp(trail.StartWidth, trail.EndWidth, a), Maths.Lerp(trail.StartWidth, trail.EndWidth, b),
                Shine(Color.Lerp(trail.StartColor, trail.EndColor, a), trail.Brightness), Shine(Color.Lerp(trail.StartColor, trail.EndColor, b), trail.Brightness));
            (to, b) = (from, a);
        }
    }

    /// <summary>
    /// Brightness goes into the fourth component only, and values below 1 count as 1: alpha 0.5
    /// with brightness 3 gives 1.5.
    /// </summary>
    private static Vector4 Shine(Color color, float brightness) => color.ToVector() with { W = color.A * MathF.Max(brightness, 1) };

    /// <summary>
    /// Adds a segment of a line, whose width is limited by its distance from the camera. If the segment passes the camera it is drawn in two
    /// parts. Otherwise it would be as wide there as at its distant ends, and fill the view.
    /// </summary>
    private static void Write(RecordStream stream, Vector3 eye, float widthAtMetre, Vector3 from, Vector3 to, float startWidth, float endWidth, Vector4 startColor, Vector4 endColor)
    {
        if (widthAtMetre > 0)
        {
            var nearest = Maths.NearestShare(eye, from, to);
            // Only a nearest point strictly inside the segment needs a cut. If it is one of the
            // ends, the limits there are enough.
            if (nearest is > 0 and < 1)
            {
                var (middle, color) = (Vector3.Lerp(from, to, nearest), Vector4.Lerp(startColor, endColor, nearest));
                var width = Narrow(Maths.Lerp(startWidth, endWidth, nearest), middle);
                // Writes the first part; the second starts at the middle and is added below. Its
                // start width is narrowed again there, which changes nothing.
                Add(stream, from, middle, Narrow(startWidth, from), width, startColor, color);
                (from, startWidth, startColor) = (middle, width, color);
            }
            (startWidth, endWidth) = (Narrow(startWidth, from), Narrow(endWidth, to));
        }
        Add(stream, from, to, startWidth, endWidth, startColor, endColor);

        // With 0.01 for each metre, a place 5 m from the eye allows a width of 0.05 at most.
        float Narrow(float width, Vector3 place) => MathF.Min(width, widthAtMetre * Vector3.Distance(place, eye));
    }

    private static void Add(RecordStream stream, Vector3 from, Vector3 to, float startWidth, float endWidth, Vector4 startColor, Vector4 endColor)
    {
        var record = stream.Add(rows);
        record[0] = new Vector4(from, startWidth);
        record[1] = new Vector4(to, endWidth);
        record[2] = startColor;
        record[3] = endColor;
    }
}
