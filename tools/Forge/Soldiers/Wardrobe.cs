using Forge.Models;

namespace Forge.Soldiers;

/// <summary>
/// Lays the uniforms of a side into one body. Each soldier shows the faces of his own dress and hides the others, so that a side in three
/// kinds of clothes is still drawn in one go.
/// </summary>
public static class Wardrobe
{
    public static Solid Merge(params IReadOnlyList<Solid> bodies)
    {
        var wearers = bodies.SelectMany((body, i) => body.Faces.Select(face => (Face: face, Dress: i + 1))).GroupBy(worn => Look(worn.Face));
        var merged = new Solid();
        foreach (var worn in wearers)
        {
            var dresses = worn.Select(one => one.Dress).Distinct().ToArray();
            if (dresses.Length == bodies.Count)
                merged.Faces.Add(worn.First().Face);
            else
                foreach (var (face, dress) in worn)
                {
                    face.Dress = dress;
                    merged.Faces.Add(face);
                }
        }
        return merged;
    }

    /// <summary>A text that is the same for faces that look the same.</summary>
    private static string Look(Face face) => string.Join(' ', face.Corners.Select(corner => $"{corner.X:F4} {corner.Y:F4} {corner.Z:F4}")) + face.Color.Index + face.Material;
}
