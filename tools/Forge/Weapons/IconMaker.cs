/*
 * Renders weapon models into small PNG pictures with soft edges. Make hands each model to Draw,
 * which turns it to the viewer, drops faces that look away, fits the rest to the picture and
 * rasterizes it at three times the final size. Shrink then averages the fine pixels down. A
 * triangle finds its color only by its index, so both lists must grow together.
 */
using Forge.Models;
using Forge.Pictures;
using Forge.Vehicles;

namespace Forge.Weapons;

/// <summary>Draws each weapon from the side, small and flat, for menus and the player's ammunition.</summary>
public sealed class IconMaker : Maker
{
    private const int width = 256, height = 96, fine = 3;
    private static readonly Vector3 sun = Vector3.Normalize(new Vector3(0.75f, 0.6f, -0.25f));

    public override string[] AlsoReads => ["tools/Forge/Models", "tools/Forge/Pictures", "tools/Forge/Vehicles"];

    public override void Make(string folder)
    {
        Parallel.ForEach(Armoury.All, gun => Write(gun.Name, gun.Build(), gun.Loading == Loading.Glasses));
        // Of weapons that are built into vehicles and mounts, only the barrel is drawn.
        foreach (var (name, carrier) in new[] { ("heavy-gun", "turret-machine-gun"), ("cannon", "turret-anti-tank"), ("autocannon", "carrier"), ("flak", "turret-anti-air"), ("mortar", "turret-mortar") })
            Write(name, Guns.All.Concat(Cars.All).First(piece => piece.Name == carrier).All.First(piece => piece.Name == "barrel"));

        void Write(string name, Piece piece, bool fromAhead = false) => PictureFile.Write(Draw(piece, fromAhead), Path.Combine(folder, $"textures/weapons/{name}.png"));
    }

    /// <param name="fromAhead">Whether the thing is drawn from the front: night glasses are known best by their two tubes.</param>
    private static Texture Draw(Piece gun, bool fromAhead)
    {
        // The root's own position is left out, so a barrel taken from a vehicle is drawn about its
        // own origin. The viewer is on the positive X side, hence the test on the turned normal.
        // The corners must be real arrays, because laying a blade down changes them in place.
        var faces = gun.All.Where(piece => piece.Shape is not null && !piece.Name.Contains("-lod", StringComparison.Ordinal))
            .SelectMany(piece => piece.Shape!.Faces.Select(face => (Corners: face.Corners.Select(corner => See(corner + (piece == gun ? default : piece.Position))).ToArray(), face.Color, Normal: See(face.Normal))))
            .Where(face => face.Normal.X > 0).ToArray();
        // Blades stand up from the fist; for the picture they are laid down.
        if (faces.SelectMany(face => face.Corners).Aggregate(Bounds.Empty, (all, corner) => all.With(corner)).Size is var size && size.Y > size.Z * 2.6f)
            foreach (var (corners, _, _) in faces)
                for (var i = 0; i < corners.Length; i++)
                    corners[i] = new Vector3(corners[i].X, -corners[i].Z, corners[i].Y);
        // Measured again here, because laying a blade down swaps its height and length.
        var bounds = faces.SelectMany(face => face.Corners).Aggregate(Bounds.Empty, (all, corner) => all.With(corner));
        // The tighter side decides, with 4 pixels left free at each edge. A gun 1 long and 0.25
        // high gets min(248, 352) * 3 = 744 fine pixels per unit.
        var scale = MathF.Min((width - 8) / bounds.Size.Z, (height - 8) / bounds.Size.Y) * fine;
        var triangles = new List<(Vector3, Vector3, Vector3)?>();
        var colors = new List<Vector3>();
        foreach (var (corners, color, normal) in faces)
        {
            var light = 0.62f + 0.5f * MathF.Max(0, Vector3.Dot(normal, sun));
            var points = corners.Select(corner => new Vector3(width * fine / 2f + (corner.Z - bounds.Center.Z) * scale, height * fine / 2f + (corner.Y - bounds.Center.Y) * scale, corner.X)).ToArray();
            for (var i = 2; i < points.Length; i++)
            {
                // The corners are joined as a fan from the first, so a face of n corners gives n -
                // 2 triangles.
                triangles.Add((points[0], points[i - 1], points[i]));
                colors.Add(Palette.ColorOf(color) * light);
            }
        }
        return Shrink(new Raster(width * fine, height * fine, [.. triangles]).Found, colors);

        Vector3 See(Vector3 point) => fromAhead ? new Vector3(point.Z, point.Y, -point.X) : point;
    }

    private static Texture Shrink(int[] found, List<Vector3> colors)
    {
        var picture = new Texture(width, height);
        for (var i = 0; i < width * height; i++)
        {
            var (sum, covered) = (Vector3.Zero, 0);
            for (var part = 0; part < fine * fine; part++)
            {
                // Pixel 257 is column 1 of row 1, and its part 5 is sub-row 1, sub-column 2, so at
                // = 4 * 768 + 5 = 3077.
                var at = (i / width * fine + part / fine) * width * fine + i % width * fine + part % fine;
                if (found[at] < 0)
                    continue;
                sum += colors[found[at]];
                covered++;
            }
            // Color is averaged over the covered parts only, so that edges do not darken; alpha
            // takes the share covered, as 3 of 9 gives 0.33.
            if (covered > 0)
                picture[i % width, i / width] = new Color(sum.X / covered, sum.Y / covered, sum.Z / covered, covered / (float)(fine * fine));
        }
        return picture;
    }
}
