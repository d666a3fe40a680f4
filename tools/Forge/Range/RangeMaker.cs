/*
 * Builds four models for a firing range and writes them as .glb files under models/. Make collects
 * the pieces from one method apiece and hands them to ModelWriter; a piece's name becomes its
 * file's name. The lawn runs along +z from -20 to 320 m with its surface at y = 0, and the
 * target's rings face −z, towards the shooter.
 */
using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Range;

/// <summary>Makes the firing range: the lawn, distance posts, targets in the form of men, and the cover before some of them.</summary>
public sealed class RangeMaker : Maker
{
    /// <summary>
    /// Metres, in rising order. Ground takes a post's count of bars from its index here, so a
    /// distance put in between adds a bar to the posts behind it.
    /// </summary>
    private static readonly int[] distances = [10, 25, 50, 100, 200, 300];

    /// <summary>
    /// Shapes and colours come from this folder, so a change there alters the fingerprint and the
    /// range is made again.
    /// </summary>
    public override string[] AlsoReads => ["tools/Forge/Models"];

    public override void Make(string folder)
    {
        foreach (var piece in new[] { Ground(), Target(), Pane(), Boards() })
            ModelWriter.Write(Path.Combine(folder, $"models/{piece.Name}.glb"), piece);
    }

    /// <summary>
    /// The lawn is mown in stripes of ten metres, so that every distance can be read from afar. A bank of earth at its end stops shots.
    /// </summary>
    private static Piece Ground()
    {
        var ground = new Solid();
        for (var z = -20; z < 320; z += 10)
            ground.Add(Box(70, 1, 10, z / 10 % 2 == 0 ? Palette.Leaf : Palette.Grass).Move(0, -0.5f, z + 5));
        ground.Add(Box(70, 0.02f, 0.14f, Palette.White).Move(0, 0.01f, 1));
        foreach (var distance in distances)
        {
            // Posts grow with distance to stay readable: 0.56 at 10 m, 2.3 at 300 m. They also
            // move outwards, from x = -8.9 to -35, so that near ones don't hide far ones.
            var size = 0.5f + distance * 0.006f;
            ground.Add(Box(70, 0.02f, 0.06f + distance * 0.002f, Palette.White).Move(0, 0.01f, distance));
            for (var i = 0; i <= Array.IndexOf(distances, distance); i++)       // as many bars as the post's place in the row
                ground.Add(Box(size, size * 0.22f, 0.1f, Palette.Yellow).Move(-8 - distance * 0.09f, size * (2.2f - i * 0.34f), distance));
            ground.Add(Box(0.08f * size, size * 2.4f, 0.08f * size, Palette.WoodDark).Move(-8 - distance * 0.09f, size * 1.2f, distance + 0.1f));
        }
        var bank = Plate(70, Palette.Earth, 0, (318, -0.5f), (340, -0.5f), (334, 7), (328, 7));
        return new Piece("range-ground").With(new Piece("ground", ground), new Piece("bank", bank))
            .WithBox(new Vector3(0, -0.5f, 150), new Vector3(70, 1, 340)).WithBox(new Vector3(0, 3, 331), new Vector3(70, 7, 12));
    }

    private static Piece Target() => new Piece("range-target").With(new Piece("board", new Solid(
        Box(0.07f, 0.75f, 0.05f, Palette.WoodDark).Move(0, 0.37f, 0.04f),
        Plate(0.03f, Palette.RedLight, 0, (-0.17f, 0.62f), (0.17f, 0.62f), (0.25f, 0.80f), (0.25f, 1.36f), (0.10f, 1.48f), (-0.10f, 1.48f), (-0.25f, 1.36f), (-0.25f, 0.80f)).Turn(0, 90, 0),
        Plate(0.03f, Palette.RedLight, 0, (-0.07f, 1.46f), (0.07f, 1.46f), (0.12f, 1.56f), (0.11f, 1.74f), (0.05f, 1.80f), (-0.05f, 1.80f), (-0.11f, 1.74f), (-0.12f, 1.56f)).Turn(0, 90, 0),
        Ring(0.15f, Palette.White, 0.016f), Ring(0.10f, Palette.RedLight, 0.018f), Ring(0.05f, Palette.White, 0.020f))));

    /// <summary>
    /// Smaller rings get a greater depth, 0.016 to 0.020, and so lie in front of the larger ones.
    /// </summary>
    private static Solid Ring(float radius, Swatch color, float depth) => LatheAhead(color, 12, (radius, -depth), (radius, 0)).Move(0, 1.14f, 0);

    private static Piece Pane() => new Piece("range-pane").With(new Piece("glass", Box(1.9f, 1.6f, 0.02f, Palette.Glass).Move(0, 1.2f, 0).Material("glass")));

    private static Piece Boards()
    {
        var boards = new Solid();
        // Boards 0.23 m wide at steps of 0.25 m leave gaps of 2 cm.
        for (var i = 0; i < 9; i++)
            boards.Add(Box(0.23f, 2, 0.04f, i % 2 == 0 ? Palette.Wood : Palette.WoodLight, 0.01f).Move(-1 + i * 0.25f, 1, 0));
        boards.Add(Box(2.3f, 0.1f, 0.05f, Palette.WoodDark).Move(0, 0.4f, 0.04f), Box(2.3f, 0.1f, 0.05f, Palette.WoodDark).Move(0, 1.6f, 0.04f));
        return new Piece("range-boards").With(new Piece("wood", boards)).WithBox(boards);
    }
}
