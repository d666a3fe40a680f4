/*
 * Builds the small models that furnish the campaign table: the places themselves, and apart from
 * them the rings, ferry pennants, tray and veil. Reading All starts everything. It puts each place
 * together from plain shapes and from the solids of House, Tree, Boat and Stall, and hands these
 * to Place, which sets them on a round base and shades the result. The solids are modelled with
 * their foot at y 0 and know nothing of the base. Front is −z, and things stand at positive z to
 * leave the front half free. Nothing is kept between calls.
 */
using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Campaign;

/// <summary>
/// The places on the table: round pieces of land, each with something typical of it at its back edge. Battalions stand before that.
/// </summary>
public static class Places
{
    /// <summary>
    /// The size of the base fits the ground that Land prepares. At 0.10 from the centre of a place
    /// ShoreAt gives at least 0.15 − 0.10 = 0.05, so HeightAt yields 3 + 0.05 / 0.05 = 4, the layer
    /// of the plain, and hills have not begun to rise there. A base of 0.074 and even the ring of
    /// 0.090 therefore find level ground. Wider ones would need changes in Land too.
    /// </summary>
    private const float radius = 0.074f, top = 0.007f;

    /// <summary>
    /// Each read builds new pieces, so keep the result if it is needed twice. Heights count from
    /// the ground of the place, and neighbouring parts share their numbers: the flag of iron-hold
    /// is centred at 0.071 and 0.01 high, so it ends at 0.076 with its pole, and its edge at −0.026
    /// − 0.008 = −0.034 meets the pole. Move one and the other must follow. Rings and pennants are
    /// pieces of their own, not parts of a place.
    /// </summary>
    public static IEnumerable<Piece> All =>
    [
        Place("anchor-bay", Palette.Stone, new Solid(Lathe(Palette.White, 8, (0.011f, 0), (0.0075f, 0.05f)), Lathe(Palette.Red, 8, (0.0098f, 0.016f), (0.0088f, 0.028f)), Lathe(Palette.Coal, 8, (0.011f, 0.05f), (0.011f, 0.053f)), Lathe(Palette.Yellow, 8, (0.006f, 0.053f), (0.006f, 0.061f)), Lathe(Palette.Red, 8, (0.009f, 0.061f), (0.001f, 0.069f))).Move(-0.04f, 0, 0.036f), House(0.022f, Palette.White, Palette.BlueDusk).Move(0.012f, 0, 0.05f)),
        Place("mill-bridge", Palette.Leaf, Lathe(Palette.Plaster, 8, (0.013f, 0), (0.009f, 0.032f), (0.001f, 0.042f)).Move(0.02f, 0, 0.045f), new Solid(Box(0.006f, 0.05f, 0.002f, Palette.WoodDark), Box(0.05f, 0.006f, 0.002f, Palette.WoodDark)).Turn(0, 0, 24).Move(0.02f, 0.031f, 0.031f), Box(0.045f, 0.005f, 0.016f, Palette.Stone).Move(-0.03f, 0.008f, 0.045f)),
        Place("birch-wood", Palette.Leaf, Tree(Palette.Autumn, Palette.Birch, -0.034f, 0.04f, 1), Tree(Palette.Yellow, Palette.Birch, -0.008f, 0.054f, 1.2f), Tree(Palette.LeafLight, Palette.Birch, 0.02f, 0.047f, 0.9f), Tree(Palette.Autumn, Palette.Birch, 0.044f, 0.033f, 1.1f)),
        Place("salt-works", Palette.Ash, Lathe(Palette.Snow, 7, (0.017f, 0), (0.001f, 0.022f)).Move(-0.034f, 0, 0.04f), Lathe(Palette.Snow, 7, (0.012f, 0), (0.001f, 0.016f)).Move(-0.012f, 0, 0.055f), House(0.02f, Palette.Wood, Palette.Tile).Move(0.024f, 0, 0.046f)),
        Place("weather-station", Palette.Leaf, House(0.022f, Palette.White, Palette.Slate).Move(-0.018f, 0, 0.044f), Rod(new(0.02f, 0, 0.046f), new(0.02f, 0.052f, 0.046f), 0.003f, Palette.Steel, 4), Box(0.024f, 0.0025f, 0.0025f, Palette.Red).Turn(0, 30, 0).Move(0.02f, 0.05f, 0.046f), Ball(0.006f, Palette.White, 0).Move(0.02f, 0.055f, 0.046f)),
        Place("west-ferry", Palette.SackDark, Boat(Palette.White).Move(-0.006f, 0, 0.048f)),
        Place("observatory", Palette.Leaf, Lathe(Palette.Plaster, 10, (0.02f, 0), (0.02f, 0.016f)).Move(0, 0, 0.044f), Ball(0.019f, Palette.White).Move(0, 0.016f, 0.044f), Box(0.005f, 0.018f, 0.02f, Palette.Coal).Move(0, 0.028f, 0.034f)),
        Place("east-ferry", Palette.SackDark, Boat(Palette.Coal).Turn(0, 180, 0).Move(0.006f, 0, 0.048f)),
        Place("pine-pass", Palette.Olive, Tree(Palette.Pine, Palette.Bark, -0.036f, 0.038f, 1.2f), Tree(Palette.Pine, Palette.Bark, -0.014f, 0.052f, 1.4f), Tree(Palette.PineLight, Palette.Bark, 0.012f, 0.048f, 1.1f), Tree(Palette.Pine, Palette.Bark, 0.036f, 0.038f, 1.3f)),
        Place("fish-market", Palette.Khaki, Stall(Palette.Red).Move(-0.026f, 0, 0.044f), Stall(Palette.BlueLight).Move(0.004f, 0, 0.052f), Stall(Palette.Yellow).Move(0.034f, 0, 0.04f)),
        Place("quarry", Palette.Gray, Box(0.018f, 0.016f, 0.016f, Palette.Gray, 0.002f).Move(-0.03f, 0.008f, 0.044f), Box(0.014f, 0.01f, 0.014f, Palette.Ash, 0.002f).Move(-0.01f, 0.005f, 0.055f), Box(0.005f, 0.06f, 0.005f, Palette.Yellow).Move(0.02f, 0.03f, 0.048f), Box(0.056f, 0.004f, 0.004f, Palette.Yellow).Move(0.006f, 0.058f, 0.048f), Rod(new(-0.014f, 0.058f, 0.048f), new(-0.014f, 0.03f, 0.048f), 0.0016f, Palette.Coal, 3)),
        Place("iron-hold", Palette.StoneDark, Box(0.022f, 0.05f, 0.022f, Palette.Slate, 0.001f).Move(-0.034f, 0.025f, 0.038f), Box(0.022f, 0.05f, 0.022f, Palette.Slate, 0.001f).Move(0.034f, 0.025f, 0.038f), Box(0.06f, 0.03f, 0.014f, Palette.Gray, 0.001f).Move(0, 0.015f, 0.044f), Box(0.016f, 0.02f, 0.004f, Palette.Black).Move(0, 0.01f, 0.037f), Rod(new(-0.034f, 0.05f, 0.038f), new(-0.034f, 0.076f, 0.038f), 0.002f, Palette.Coal, 3), Box(0.016f, 0.01f, 0.001f, Palette.Red).Move(-0.026f, 0.071f, 0.038f)),
        Ring("owner", Palette.White, 0.083f), Ring("chosen", Palette.Yellow, 0.090f), Pennant("ready", Palette.Yellow, 0.05f), Pennant("gone", Palette.Gray, 0.022f), Tray(), Veil(),
    ];

    /// <summary>
    /// The things are joined first and then lifted together by top, so a foot at y 0 comes to stand
    /// on the ground at 0.007. The last two points of the profile bevel the rim by 0.001. Shade
    /// comes last, when base and things are already in one piece.
    /// </summary>
    private static Piece Place(string name, Swatch ground, params Solid[] things) =>
        new Piece("campaign-" + name).With(new Piece("place", new Solid(Lathe(ground, 28, (radius, 0), (radius, top - 0.001f), (radius - 0.001f, top)), new Solid(things).Move(0, top, 0)))).Shade(0.05f, 0.55f);

    /// <summary>
    /// The roof is a triangle in z and y, drawn out along x. It starts at 0.58 of the size while
    /// the walls end at 0.6, so the two overlap and leave no gap. For a size of 0.022 the walls
    /// reach 0.0132 and the ridge 0.022. The roof is also wider and deeper than the walls, which
    /// makes the eaves.
    /// </summary>
    private static Solid House(float size, Swatch walls, Swatch roof) => new(Box(size, size * 0.6f, size * 0.8f, walls).Move(0, size * 0.3f, 0), Plate(size * 1.15f, roof, 0, (-size * 0.5f, size * 0.58f), (size * 0.5f, size * 0.58f), (0, size)));

    /// <summary>
    /// Size scales the heights and the width of the crown, but not the thickness of the trunk or
    /// the tip. The crown begins below the top of the trunk, so they stay joined at every size: at
    /// 1.2 the trunk ends at 0.0168 and the crown runs from 0.0108 to 0.0432.
    /// </summary>
    private static Solid Tree(Swatch crown, Swatch trunk, float x, float z, float size) =>
        new(Rod(new(x, 0, z), new(x, 0.014f * size, z), 0.004f, trunk, 5), Lathe(crown, 6, (0.009f * size, 0.009f * size), (0.011f * size, 0.014f * size), (0.001f, 0.036f * size)).Move(x, 0, z));

    /// <summary>
    /// The hull is outlined in z and y, so it is turned by 90 degrees to lie along x, as the cabin
    /// and funnel already do. Only the hull is turned here. Cabin and funnel each start a little
    /// inside what carries them.
    /// </summary>
    private static Solid Boat(Swatch hull) => new(
        Plate(0.016f, hull, 0, (-0.03f, 0.011f), (-0.024f, 0), (0.022f, 0), (0.032f, 0.012f)).Turn(0, 90, 0), Box(0.022f, 0.009f, 0.011f, Palette.Bone).Move(-0.004f, 0.015f, 0), Lathe(Palette.Red, 6, (0.004f, 0.018f), (0.004f, 0.032f)).Move(-0.006f, 0, 0));

    /// <summary>
    /// WithMirror belongs to the post alone and gives the second one at x −0.009 or 0.009. It works
    /// across x 0, so the stall must be built around the middle and moved to its spot afterwards,
    /// as All does.
    /// </summary>
    private static Solid Stall(Swatch awning) => new(Box(0.018f, 0.008f, 0.012f, Palette.Wood).Move(0, 0.004f, 0), Box(0.023f, 0.003f, 0.019f, awning).Turn(-14, 0, 0).Move(0, 0.02f, 0), Rod(new(-0.009f, 0, 0.007f), new(-0.009f, 0.022f, 0.007f), 0.0016f, Palette.WoodDark, 3).WithMirror());

    /// <summary>A ring below the edge of a place; its colour shows who holds the place.</summary>
    private static Piece Ring(string name, Swatch color, float radius) =>
        new Piece("campaign-ring-" + name).With(new Piece("ring", Lathe(color, 28, (radius, 0), (radius, 0.0045f), (radius - 0.002f, 0.0055f))));

    /// <summary>A flag that flies while a ferry can take battalions on in the same turn.</summary>
    private static Piece Pennant(string name, Swatch color, float height) => new Piece("campaign-ferry-" + name).With(new Piece("pennant", new Solid(
        Rod(default, new(0, 0.058f, 0), 0.003f, Palette.WoodDark, 4), Plate(0.002f, color, 0, (0, height + 0.007f), (0, height - 0.011f), (0.03f, height - 0.002f)).Turn(0, 90, 0))));

    /// <summary>Lies before the room while the player looks at a battle. It faces −z and is a metre wide.</summary>
    private static Piece Veil() => new Piece("campaign-veil").With(new Piece("veil", Box(1, 1, 1, Palette.White).Remove(face => face.Normal.Z > -0.5f).Material("veil")));

    /// <summary>Carries the place that is moved near to the player before its battle.</summary>
    private static Piece Tray() => new Piece("campaign-tray").With(new Piece("tray", new Solid(
        Lathe(Palette.Olive, 40, (0.21f, -0.012f), (0.21f, 0)), Lathe(Palette.WoodLight, 40, (0.216f, -0.016f), (0.216f, -0.004f)), Lathe(Palette.Wood, 40, (0.208f, -0.03f), (0.216f, -0.016f))))).Shade(0.05f, 0.4f);
}
