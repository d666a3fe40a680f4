using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Vehicles;

/// <summary>
/// The track of a tank: links of two shades around its wheels. A blend shape moves each link to where the next one of its shade was. The
/// game mixes it in from nothing to all, again and again, and so the track runs.
/// </summary>
public sealed class Belt
{
    private const float wantedLength = 0.17f, gap = 0.86f, thickness = 0.07f;
    private readonly List<(Vector3 Place, float Pitch, float Length)> links = [];
    private readonly float width;

    /// <param name="outline">Seen from the right side, from the top front backwards.</param>
    public Belt(float width, params ReadOnlySpan<(float Z, float Y)> outline)
    {
        this.width = width;
        for (var i = 0; i < outline.Length; i++)
        {
            var (from, to) = (outline[i], outline[(i + 1) % outline.Length]);
            var way = new Vector3(0, to.Y - from.Y, to.Z - from.Z);
            var count = Math.Max((int)MathF.Round(way.Length() / wantedLength), 1);
            if (i == outline.Length - 1 && (links.Count + count) % 2 == 1)
                count++;
            for (var link = 0; link < count; link++)
                links.Add((new Vector3(0, from.Y, from.Z) + way * ((link + 0.5f) / count), -MathF.Atan2(way.Y, way.Z) * Maths.RadiansToDegrees, way.Length() / count));
        }
    }

    /// <summary>Metres from one link to the next one of the same shade.</summary>
    public float Pace => links.Sum(link => link.Length) / links.Count * 2;

    public Solid AtRest() => new(links.Select((_, i) => LinkAt(i, i)));

    /// <summary>The track with its blend shape, for a model of its own with a single bone.</summary>
    public Solid Running()
    {
        var belt = new Solid();
        for (var i = 0; i < links.Count; i++)
        {
            var link = LinkAt(i, i);
            var next = LinkAt((i + links.Count - 2) % links.Count, i);
            foreach (var (face, moved) in link.Faces.Zip(next.Faces))
            {
                face.Shapes.Add([.. moved.Corners.Zip(face.Corners, (to, from) => to - from)]);
                face.Weights = [.. face.Corners.Select(_ => new BoneWeights(0, 0, 0, 0, Vector4.UnitX))];
            }
            belt.Add(link);
        }
        return belt;
    }

    private Solid LinkAt(int place, int shade)
    {
        var (at, pitch, length) = links[place];
        return Box(width, thickness, length * gap, shade % 2 == 0 ? Palette.Slate : Palette.Coal).Turn(pitch, 0, 0).Move(at);
    }
}
