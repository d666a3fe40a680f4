/*
 * Builds the models of props, several of which have parts that turn, break or come loose. Such a
 * part is a Piece of its own, modelled around its own origin and put in place with At, while Move
 * shifts faces within a solid. A part that has to follow another is nested in it, as the pump's
 * wheel is in its head. The boxes given to WithBox are written by hand beside the shapes, so a
 * change of size or place has to be made in both.
 */
using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Scenery;

/// <summary>Things in a level that move by themselves, or when somebody shoots at them or kicks them.</summary>
public static class Gadgets
{
    /// <summary>
    /// The pieces are built anew at each read of this property.
    /// </summary>
    public static IEnumerable<Piece> All => [BrokenFence(), Shelter(), Windsock(), WindPump(), Radar(), Buoy(), Campfire(), Generator()];

    /// <summary>What is left of a broken fence: stumps stand, boards lie where they fell.</summary>
    private static Piece BrokenFence()
    {
        var stumps = new Solid();
        // The stumps differ by z: at -1.5 a stump is 0.21 m high, at 1.5 it is 0.39 m. Their tilt
        // changes with z as well.
        foreach (var z in new[] { -1.5f, 0, 1.5f })
            stumps.Add(Box(0.11f, 0.3f + z * 0.06f, 0.11f, Palette.WoodGray, 0.015f).Turn(4, z * 9, z * 5).Move(0, 0.14f, z), Box(0.06f, 0.12f, 0.05f, Palette.WoodLight).Turn(20, 0, 12).Move(0.01f, 0.32f + z * 0.03f, z));
        // The boards are placed at 0.9 and 0.45 m above the ground, not on it, and are nodes apart
        // from the stumps.
        return new Piece("fence-broken").With(new Piece("stumps", stumps), Board("board-1", 1.5f).At(0.07f, 0.9f, -0.7f), Board("board-2", 1.3f).At(0.07f, 0.9f, 0.8f), Board("board-3", 1.7f).At(0.07f, 0.45f, 0));

        // Board and box are both centred on the node's origin, so At moves them together.
        static Piece Board(string name, float length) => new Piece(name, Box(0.045f, 0.12f, length, Palette.WoodLight, 0.01f)).WithBox(Vector3.Zero, new(0.05f, 0.12f, length));
    }

    /// <summary>A bus shelter. Its panes are nodes of their own, for they can break.</summary>
    private static Piece Shelter()
    {
        // The bench and the long rails are at the back, on the side of −z; the front, towards +z,
        // has no panes.
        var frame = new Solid(Box(3.7f, 0.09f, 1.9f, Palette.Slate, 0.02f).Turn(4, 0, 0).Move(0, 2.42f, 0.05f), Box(2.2f, 0.06f, 0.42f, Palette.WoodLight, 0.01f).Move(0, 0.5f, -0.42f),
            Box(0.08f, 0.48f, 0.34f, Palette.Steel).Move(0.9f, 0.24f, -0.42f).WithMirror(), Box(3.4f, 0.06f, 0.06f, Palette.Steel).Move(0, 0.42f, -0.75f), Box(3.4f, 0.06f, 0.06f, Palette.Steel).Move(0, 2.02f, -0.75f));
        // Posts are listed for +x alone, as WithMirror adds those at −x. The boxes below have no
        // such help and name all four.
        foreach (var (x, z) in new[] { (1.7f, -0.75f), (1.7f, 0.7f) })
            frame.Add(Box(0.09f, 2.4f, 0.09f, Palette.Steel).Move(x, 1.2f, z).WithMirror());
        frame.Add(Box(0.07f, 2.0f, 0.07f, Palette.Steel).Move(0, 1, -0.75f), Box(0.05f, 0.55f, 0.42f, Palette.Blue, 0.01f).Move(1.8f, 2.0f, 0.9f));
        // The roof leans by 4 degrees but its box is level. The panes fit between the posts: one
        // 1.56 m wide at x = 0.85 reaches from 0.07 to 1.63, with the middle post at 0 and the
        // corner post at 1.7.
        return new Piece("shelter").With(new Piece("prop", frame)).WithBox(new(0, 2.42f, 0.05f), new(3.7f, 0.1f, 1.9f)).WithBox(new(0, 0.26f, -0.42f), new(2.2f, 0.52f, 0.42f))
            .WithBox(new(1.7f, 1.2f, -0.75f), new(0.09f, 2.4f, 0.09f)).WithBox(new(-1.7f, 1.2f, -0.75f), new(0.09f, 2.4f, 0.09f)).WithBox(new(1.7f, 1.2f, 0.7f), new(0.09f, 2.4f, 0.09f)).WithBox(new(-1.7f, 1.2f, 0.7f), new(0.09f, 2.4f, 0.09f))
            .With(Pane("pane-1", 1.56f).At(-0.85f, 1.22f, -0.75f), Pane("pane-2", 1.56f).At(0.85f, 1.22f, -0.75f), Pane("pane-3", 1.3f).At(-1.7f, 1.22f, -0.02f).Turned(0, 90, 0), Pane("pane-4", 1.3f).At(1.7f, 1.22f, -0.02f).Turned(0, 90, 0))
            .Shade(0.8f);

        static Piece Pane(string name, float width)
        {
            var size = new Vector3(width, 1.5f, 0.03f);
            return new Piece(name, Box(size, Palette.Glass).Material("glass")).WithBox(Vector3.Zero, size);
        }
    }

    private static Piece Windsock()
    {
        var sock = new Solid();
        // Five rings of 0.5 m, each beginning with the radius at which the last one ended: 0.36 to
        // 0.315, then 0.315 to 0.27, down to 0.135 at the tip. The sock stretches along +z from
        // its origin at the mast, so turning its node swings it around the mast.
        for (var i = 0; i < 5; i++)
            sock.Add(LatheAhead(i % 2 == 0 ? Palette.Orange : Palette.White, 9, (0.36f - i * 0.045f, 0.1f + i * 0.5f), (0.36f - (i + 1) * 0.045f, 0.6f + i * 0.5f)));
        // The red bands are about 5 mm wider in radius than the white mast at their height;
        // otherwise it would cover them.
        return new Piece("windsock").With(new Piece("prop", new Solid(Lathe(Palette.Concrete, 8, (0.35f, 0), (0.3f, 0.2f)), Lathe(Palette.White, 7, (0.08f, 0.2f), (0.05f, 6.1f)), Lathe(Palette.Red, 7, (0.078f, 1.5f), (0.074f, 2.5f)), Lathe(Palette.Red, 7, (0.066f, 3.7f), (0.062f, 4.7f)))),
            new Piece("sock", sock).At(0, 5.9f, 0)).WithBox(new(0, 3, 0), new(0.2f, 6, 0.2f));
    }

    /// <summary>A wind pump for wells. The head turns into the wind, the wheel turns on the head.</summary>
    private static Piece WindPump()
    {
        const float height = 8;
        // The tub's water is a flat disc at 0.78 m, below the rim at 0.9 m.
        var tower = new Solid(Lathe(Palette.WoodGray, 12, (0.95f, 0), (0.98f, 0.9f), (0.9f, 0.9f), (0.88f, 0.75f)), Lathe(Palette.BlueDeep, 12, (0.88f, 0.78f), (0.01f, 0.78f)), Rod(new(0, 0.5f, 0), new(0, height, 0), 0.06f, Palette.Steel, 5));
        foreach (var (x, z) in new[] { (1, 1), (1, -1), (-1, 1), (-1, -1) })
            tower.Add(Rod(new(x * 1.15f, -0.3f, z * 1.15f), new(x * 0.16f, height, z * 0.16f), 0.1f, Palette.Steel, 4));
        foreach (var yaw in new[] { 0, 90, 180, 270 })
            for (var y = 1.6f; y < height - 1; y += 1.7f)
            {
                // Half the tower's width at a height, following the lean of the legs: 1.15 at the
                // ground, 0.74 at 3.3 m and 0.16 at the top. Change it together with the ends of
                // the legs.
                float Half(float at) => 1.15f - 0.99f * at / height;
                // A level brace and a slanting one up to the next level, made for the side of +z
                // and turned to the other three.
                tower.Add(Rod(new(-Half(y), y, Half(y)), new(Half(y), y, Half(y)), 0.05f, Palette.Steel, 3).Turn(0, yaw, 0), Rod(new(-Half(y), y, Half(y)), new(Half(y + 1.7f), y + 1.7f, Half(y + 1.7f)), 0.035f, Palette.Steel, 3).Turn(0, yaw, 0));
            }
        var wheel = new Solid(LatheAhead(Palette.Slate, 8, (0.16f, -0.08f), (0.12f, 0.14f)));
        // The order of the turns matters: a blade is first pitched by 28 degrees about its own
        // length, then moved outwards, then turned about the hub to its place among the 14.
        for (var i = 0; i < 14; i++)
            wheel.Add(Box(0.30f, 0.95f, 0.03f, i % 7 == 0 ? Palette.Rust : Palette.Ash).Turn(0, 28, 0).Move(0, 0.85f, 0).Turn(0, 0, i * 360f / 14));
        var head = new Solid(Box(0.3f, 0.32f, 0.8f, Palette.Slate, 0.04f).Move(0, 0, 0.05f), Rod(new(0, 0.02f, -0.3f), new(0, 0.1f, -2.1f), 0.06f, Palette.Steel, 4), Plate(0.03f, Palette.Red, 0, (-2.0f, -0.25f), (-2.9f, -0.45f), (-2.9f, 0.65f), (-2.0f, 0.4f)));
        // The wheel sits at z = 0.58 before the head and the red vane behind it at −z. As the
        // wheel is a child of the head, it keeps its place before it when the head turns, and can
        // still spin about z.
        return new Piece("wind-pump").With(new Piece("prop", tower), new Piece("head", head).At(0, height + 0.15f, 0).With(new Piece("wheel", wheel).At(0, 0, 0.58f)))
            .WithBox(new(0, 0.45f, 0), new(2.1f, 0.9f, 2.1f)).WithBox(new(0, height / 2, 0), new(1.1f, height, 1.1f));
    }

    /// <summary>A radar dish that stands on a roof.</summary>
    private static Piece Radar()
    {
        var dish = new Solid(Rod(new(0, 0.1f, 0), new(0, 0.45f, 0.2f), 0.1f, Palette.Slate, 5), Rod(new(0, 0.3f, 0.2f), new(0, 0.5f, 1.1f), 0.05f, Palette.Slate, 4), Box(0.3f, 0.2f, 0.2f, Palette.Red).Move(0, 0.5f, 1.15f));
        // Five flat panels make the curve: x grows evenly, z with the square of i, from 0.2 in the
        // middle to 0.54 at the ends. The yaw of up to 32 degrees turns the outer ones inwards, to
        // the red box at z = 1.15.
        for (var i = -2; i <= 2; i++)
            dish.Add(Box(0.64f, 0.9f, 0.05f, i == 0 ? Palette.Bone : Palette.White).Turn(0, i * -16, 0).Move(i * 0.58f, 0.45f, 0.2f + i * i * 0.085f));
        return new Piece("radar").With(new Piece("prop", new Solid(Box(0.9f, 0.25f, 0.9f, Palette.Slate, 0.03f).Move(0, 0.12f, 0), Lathe(Palette.Ash, 8, (0.2f, 0.2f), (0.14f, 1.2f)))), new Piece("dish", dish).At(0, 1.2f, 0));
    }

    /// <summary>A buoy, with the water line at height 0.</summary>
    private static Piece Buoy() => new Piece("buoy").With(new Piece("float", new Solid(Lathe(Palette.Red, 10, (0.3f, -0.5f), (0.65f, -0.3f), (0.7f, 0.25f), (0.45f, 0.4f)), Lathe(Palette.White, 10, (0.46f, 0.4f), (0.3f, 1.1f)), Lathe(Palette.Red, 10, (0.3f, 1.1f), (0.14f, 1.75f)), Lathe(Palette.Slate, 6, (0.12f, 1.75f), (0.12f, 1.85f))))
        .With(new Piece("bulb", Ball(0.13f, Palette.RedLight, 0).Move(0, 1.95f, 0)), new Piece("light").At(0, 2.1f, 0))).WithBox(new(0, 0.5f, 0), new(0.9f, 2, 0.9f));

    private static Piece Campfire()
    {
        var fire = new Solid();
        // The first Turn gives a stone its own attitude; the second, after Move, carries it around
        // the ring of 0.68 m in steps of 40 degrees.
        for (var i = 0; i < 9; i++)
            fire.Add(Ball(0.17f + i * 5 % 3 * 0.02f, i % 3 == 0 ? Palette.StoneDark : Palette.Stone, 0).Turn(i * 40, i * 77, 0).Move(0, 0.08f, 0.68f).Turn(0, i * 40, 0));
        // Three logs that cross over the middle, each leaning by 8 degrees.
        foreach (var yaw in new[] { 15, 78, 140 })
            fire.Add(LatheAhead(Palette.Bark, 6, (0.08f, -0.42f), (0.07f, 0.42f)).Turn(8, yaw, 0).Move(0, 0.12f, 0));
        return new Piece("campfire").With(new Piece("prop", fire)).WithBox(new(0, 0.3f, 0), new(1.4f, 0.6f, 1.4f));
    }

    /// <summary>An old generator, which runs when somebody kicks it in the right place.</summary>
    private static Piece Generator() => new Piece("generator").With(new Piece("prop", new Solid(Box(0.9f, 0.12f, 1.5f, Palette.Slate, 0.02f).Move(0, 0.1f, 0), Box(0.72f, 0.62f, 0.85f, Palette.Yellow, 0.05f).Move(0, 0.48f, 0.22f), Box(0.5f, 0.5f, 0.42f, Palette.Steel, 0.04f).Move(0, 0.42f, -0.45f),
        Lathe(Palette.Coal, 7, (0.05f, 0.75f), (0.05f, 1.15f)).Move(0.2f, 0, 0.4f), Box(0.02f, 0.3f, 0.4f, Palette.Coal).Move(0.37f, 0.5f, 0.22f).WithMirror(), LatheAhead(Palette.Red, 8, (0.11f, 0), (0.11f, 0.03f)).Move(-0.1f, 0.55f, 0.65f)))).WithBox(new(0, 0.42f, 0), new(0.85f, 0.8f, 1.4f)).Shade(0.6f, 0.6f, ground: true);
}
