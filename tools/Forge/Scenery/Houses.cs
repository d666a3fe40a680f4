/*
 * Builds the houses of a level as finished models, from the cottages to the ruin. Each building
 * method sets up a Mason with its paints, has it raise floors, walls and roof, adds furniture and
 * lamps, and ends with Build, which gives the Piece. Mason's colours are changed between calls, so
 * the order of the calls decides which walls get which paint. Positions are metres from the middle
 * of the house, with the front at −z, and many repeat a number given elsewhere: steps, awnings,
 * lamp shades and stairs have to move with the openings, lamps and floors they belong to.
 */
using Forge.Models;
using static Forge.Models.Shapes;
using static Forge.Scenery.Household;

namespace Forge.Scenery;

/// <summary>Buildings to fight in and around. Each has two ways out and a view from every side.</summary>
public static class Houses
{
    /// <summary>
    /// Each read builds all the houses anew, so keep the result instead of reading it again.
    /// </summary>
    public static IEnumerable<Piece> All => [.. cottages.Select(Cottage), .. townHouses.Select(TownHouse), Warehouse(), Hut(), Ruin()];

    /// <summary>How a house differs from others of the same plan.</summary>
    /// <param name="Walls">The paint of the ground floor.</param>
    /// <param name="Upper">The paint of the floor above, or of the gables.</param>
    /// <param name="Lit">Which of its lamps burn at night.</param>
    /// <param name="IsOld">Whether plaster has come off the walls.</param>
    private sealed record Look(string Name, Swatch Walls, Swatch Upper, Swatch Shutters, Swatch Trim, int[] Lit, bool IsOld = false);

    /// <summary>
    /// Lit holds places in the list of lamps that Cottage gives to Light. There are two, so 0 and 1
    /// are valid: 0 is the room with the table, 1 the one with the bed.
    /// </summary>
    private static readonly Look[] cottages =
    [
        new("house-cottage", Palette.PaintChalk, Palette.PaintChalk, Palette.ShutterBlue, Palette.WoodDark, [0]),
        new("house-cottage-ochre", Palette.PaintOchre, Palette.PaintOchre, Palette.ShutterGreen, Palette.WoodDark, [0, 1], IsOld: true),
        new("house-cottage-clay", Palette.PaintClay, Palette.WoodGray, Palette.ShutterRed, Palette.White, [1]),
    ];

    /// <summary>
    /// Here Lit chooses among four lamps: 0 and 1 burn on the ground floor, 2 and 3 on the floor
    /// above.
    /// </summary>
    private static readonly Look[] townHouses =
    [
        new("house-town", Palette.PaintOchre, Palette.PaintChalk, Palette.ShutterGreen, Palette.White, [0, 2]),
        new("house-town-rose", Palette.PaintRose, Palette.PaintRose, Palette.ShutterBlue, Palette.White, [1, 2, 3], IsOld: true),
        new("house-town-sky", Palette.PaintChalk, Palette.PaintSky, Palette.ShutterRed, Palette.White, [0, 3]),
        new("house-town-clay", Palette.PaintClay, Palette.PaintOchre, Palette.ShutterGreen, Palette.Bone, [0, 1, 2], IsOld: true),
    ];

    /// <summary>
    /// The first number is the middle of the opening along its wall, the last two are the heights
    /// of sill and top above the wall's base. In Walls, the front is measured from its +x end and
    /// the back from its −x end.
    /// </summary>
    private static Opening Window(float at, float width = 1.1f) => new(at, width, 0.95f, 2.1f);

    /// <summary>A door, wide enough for a soldier who finds his way on a grid, however the house is turned.</summary>
    private static Opening Door(float at, float width = 1.4f) => new(at, width, 0, 2.2f, OpeningKind.Door);

    /// <summary>A house with two rooms under a tiled roof.</summary>
    private static Piece Cottage(Look look)
    {
        var plan = new Rect(-4.5f, -3, 9, 6);
        var (tile, dark) = look.IsOld ? (Palette.TileDark, Palette.Brick) : (Palette.Tile, Palette.TileDark);
        // Outside and Foot apply to what is built after they are set. The ground floor therefore
        // comes first, with its stone foot, then the gables in the upper paint without one.
        var mason = new Mason(look.Walls, Palette.Plaster, look.Trim) { Shutters = look.Shutters, Foot = Palette.Stone }
            .Floor(new Rect(-4.7f, -3.2f, 9.4f, 6.4f), 0.15f, 0.75f, Palette.StoneDark)
            .Walls(plan, 0.15f, 2.75f, [Window(2), Door(4.6f), Window(7.2f)], [Window(3)], [Window(2.2f), Door(6.8f)], [Window(1.8f), Window(4.4f)]);
        (mason.Outside, mason.Foot) = (look.Upper, null);
        mason.Block(Boards(8.8f, 5.8f, Palette.Wood), solidBox: false);
        mason.Gable(plan, 2.9f, 2.2f, tile, dark);
        // The wall between the rooms is seen from indoors on both sides, so its outside takes the
        // inside paint as well. This has to follow the gables, or they would lose their own.
        mason.Outside = mason.Inside;
        // Walls inside end within those around them.
        mason.Wall(new(0.9f, -2.95f), new(0.9f, 2.95f), 0.15f, 2.75f, Door(3.6f));
        // The chimney spans 3.4 to 5.6 m and stands over the stove from Furnish, whose pipe ends
        // within it at 0.15 + 3.5 = 3.65 m. Move one and the other has to follow.
        mason.Block(Box(0.75f, 2.2f, 0.75f, Palette.Brick, 0.03f).Move(0.4f, 4.5f, 2), solidBox: false)
            .Detail(Box(0.95f, 0.16f, 0.95f, Palette.StoneDark, 0.03f).Move(0.4f, 5.6f, 2));
        foreach (var (x, z) in new[] { (-4.5f, -3f), (4.5f, -3f), (-4.5f, 3f), (4.5f, 3f) })
            mason.Detail(Box(0.30f, 2.78f, 0.30f, Palette.WoodDark).Move(x, 1.54f, z));
        // The steps repeat the middles of the doors: Door(4.6) in front lies at x = 4.5 - 4.6 =
        // -0.1, Door(6.8) at the back at -4.5 + 6.8 = 2.3.
        Step(mason, -0.1f, -3.2f, 1.8f);
        Step(mason, 2.3f, 3.2f, 1.8f);
        // The places are chosen between the openings. The patch at x = 1.05 reaches at most 0.42 m
        // to each side, so it fits between the door, which ends at 0.6, and the window, which
        // begins at 1.95.
        if (look.IsOld)
            BareBricks(mason, (1.05f, 1.1f, -3), (-1.25f, 1.6f, -3), (0.4f, 1.2f, 3), (3.7f, 1.7f, 3));
        Light(mason.Lantern(0.85f, 2.15f, -3.3f), look, (-1.9f, 2.7f, 0.2f, 8), (2.7f, 2.7f, -0.6f, 6));
        Doorstep(mason, look, -3.15f, 1.05f, 2.7f, -2.4f);
        return Furnish(mason, look).Build(look.Name);
    }

    /// <summary>A wooden floor for a room: stone would look blue in the light of the sky.</summary>
    private static Solid Boards(float width, float depth, Swatch color) => Box(width, 0.02f, depth, color).Remove(face => face.Normal.Y < 0.9f).Move(0, 0.155f, 0);

    /// <param name="z">The edge of the floor below the door.</param>
    private static void Step(Mason mason, float x, float z, float width) => mason.Detail(Box(width, 0.3f, 0.45f, Palette.Stone).Move(x, -0.07f, z + MathF.CopySign(0.2f, z)));

    /// <summary>
    /// Things before a house: flowers beside the door, and a bench and a bicycle under the windows. They stand on the ground, below the
    /// floor.
    /// </summary>
    private static void Doorstep(Mason mason, Look look, float wall, float flowers, float bench, float bicycle)
    {
        // wall is a z, the other three numbers are x. The things look along −z with the wall
        // behind them and are not turned here, so this suits front walls.
        mason.Detail(Doorsteps.Tub().Move(flowers, 0, wall), solidBox: true).Detail(Doorsteps.Bench().Move(bench, 0, wall), solidBox: true);
        if (!look.IsOld)
            mason.Detail(Doorsteps.Bicycle().Move(bicycle, 0, wall));
    }

    /// <summary>
    /// Makes just the lamps whose places look.Lit names. A number beyond the list throws.
    /// </summary>
    private static void Light(Mason mason, Look look, params ReadOnlySpan<(float X, float Y, float Z, float Reach)> lamps)
    {
        foreach (var lit in look.Lit)
            mason.Lamp(lamps[lit].X, lamps[lit].Y, lamps[lit].Z, lamps[lit].Reach);
    }

    /// <summary>Bricks that are seen where plaster has come off a front or back wall.</summary>
    private static void BareBricks(Mason mason, params ReadOnlySpan<(float X, float Y, float Z)> places)
    {
        var seed = 0;
        foreach (var (x, y, z) in places)
        {
            // The seed depends on the patch's place in the list alone, so a place added at the end
            // leaves the shapes before it as they were.
            var dice = new Dice(++seed * 17);
            var outline = new (float, float)[9];
            for (var i = 0; i < outline.Length; i++)
            {
                // Nine corners at steps of 40 degrees with a new radius for each, and a greater
                // reach upwards than sideways, give a ragged patch.
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / outline.Length);
                outline[i] = (cos * dice.Range(0.24f, 0.42f), sin * dice.Range(0.3f, 0.5f));
            }
            var patch = Plate(0.03f, Palette.StoneWarm, 0, outline);
            // Two bricks to a row, by whole-number division: i = 5 is the second brick of row 2.
            // Odd rows are shifted by 8 cm, as in a real bond.
            for (var i = 0; i < 7; i++)
                patch.Add(Box(0.05f, 0.08f, 0.2f, i % 3 == 0 ? Palette.PlasterRose : Palette.Brick).Move(0, i / 2 * 0.1f - 0.16f, (i % 2 - 0.5f) * 0.22f + i / 2 % 2 * 0.08f - 0.04f));
            // The patch is made along z, so it is turned to lie along x. The sign of z tells front
            // from back, and 0.115 m brings it out to the face of the wall.
            mason.Detail(patch.Turn(0, 90, 0).Move(x, y, z + MathF.CopySign(0.115f, z)));
        }
    }

    /// <summary>Striped cloth over a shop's window. It is so steep that its underside is kept, unlike those of ledges.</summary>
    private static Solid Awning(float width, Swatch color)
    {
        var awning = new Solid();
        // An odd number, so that both edges have the shop's colour.
        const int stripes = 7;
        for (var i = 0; i < stripes; i++)
            awning.Add(Box(width / stripes, 0.03f, 1.1f, i % 2 == 0 ? color : Palette.White).Move((i + 0.5f - stripes / 2f) * width / stripes, 0, -0.55f));
        // The cloth was moved to begin at z = 0, so this turn tilts it about its edge at the wall.
        return awning.Turn(-28, 0, 0);
    }

    /// <summary>
    /// The places fit the cottage's plan alone, with its inner wall at x = 0.9. Floor level is y =
    /// 0.15, and things on outer walls hang 0.12 m inside the plan's edge: shelves at z = 2.88 of
    /// 3, the painting at x = 4.38 of 4.5.
    /// </summary>
    private static Mason Furnish(Mason mason, Look look) => mason
        .Detail(Table(1.5f, 0.8f).Move(-2.6f, 0.15f, -0.9f), solidBox: true)
        .Detail(Chair().Turn(0, 20, 0).Move(-2.5f, 0.15f, -1.9f)).Detail(Chair().Turn(0, 170, 0).Move(-2.9f, 0.15f, 0.1f))
        .Detail(Cupboard().Move(-4.1f, 0.15f, 2.2f), solidBox: true)
        .Detail(Bed().Move(3.6f, 0.15f, 1.8f), solidBox: true)
        .Detail(Stove(3.5f).Move(0.4f, 0.15f, 2.2f), solidBox: true)
        .Detail(Rug(2.6f, 1.7f, look.Shutters, Palette.Canvas).Move(-2.6f, 0.155f, -0.9f)).Detail(Rug(1.3f, 1.8f, Palette.RedDusk, Palette.Canvas).Move(2.3f, 0.155f, -0.6f))
        .Detail(Shelves(1.5f, 2).Move(-0.7f, 0.15f, 2.88f)).Detail(Painting(0.8f, 0.55f).Turn(0, 90, 0).Move(4.38f, 1.75f, -1.6f));

    /// <summary>A house with two storeys, stairs inside, and a flat roof with a parapet to shoot over.</summary>
    private static Piece TownHouse(Look look)
    {
        var plan = new Rect(-5, -4, 10, 8);
        // The opening for the stairs, x from -4.9 to -3.3 and z from -2.4 to 2.6. The stairs below
        // are centred in it at x = -4.1, start at z = -3 and climb 3.05 m over a length of 5.5 m,
        // from 0.15 to the upper floor at 3.2. Change the storey's height, the hole and the stairs
        // together.
        var hole = new Rect(-4.9f, -2.4f, 1.6f, 5f);
        var mason = new Mason(look.Walls, Palette.White, look.Trim) { Shutters = look.Shutters, Foot = Palette.Stone }
            .Floor(new Rect(-5.2f, -4.2f, 10.4f, 8.4f), 0.15f, 0.75f, Palette.ConcreteDark)
            .Walls(plan, 0.15f, 3.05f, [Window(1.6f), Door(4.4f), Window(7.8f, 1.6f)], [Window(2), Window(5.8f)], [Window(2.4f), Door(7.6f)],
                [Window(5.8f)])
            .Floor(plan, 3.2f, 0.2f, Palette.Wood, hole);
        (mason.Outside, mason.Foot) = (look.Upper, null);
        mason.Block(Boards(9.8f, 7.8f, Palette.WoodLight), solidBox: false);
        // The balcony's door at 5 lies at x = 0. The roof's slab has a hole, x from 3.5 to 4.7 and
        // z from 2.2 to 3.6, for the ladder that is added further down.
        mason.Walls(plan, 3.2f, 3, [Window(1.6f), Door(5), Window(8.2f)], [Window(2), Window(5.8f)],
            [Window(2), Window(5), Window(8)], [Window(2.2f)])
            .Floor(plan, 6.2f, 0.2f, Palette.Concrete, new Rect(3.5f, 2.2f, 1.2f, 1.4f))
            .Stairs(new(-4.1f, 0.15f, -3.0f), 1.55f, 3.05f, 5.5f, Palette.WoodDark);
        // Parapet, cornice, a balcony over the door, a way up to the roof.
        foreach (var (x, z, wide, deep) in new[] { (0f, -4f, 10.22f, 0.22f), (0, 4, 10.22f, 0.22f), (-5f, 0, 0.22f, 8), (5, 0, 0.22f, 8) })
            mason.Block(Box(wide, 0.95f, deep, look.Upper).Move(x, 6.67f, z))
                .Detail(Box(wide + 0.16f, 0.10f, deep + 0.16f, look.Trim).Move(x, 7.18f, z))
                .Detail(Box(wide + 0.14f, 0.14f, deep + 0.14f, look.Trim).Move(x, 3.15f, z));
        // The slab's top is at 3.2 m, level with the upper floor, so that one walks out without a
        // step.
        mason.Block(Box(3.0f, 0.16f, 1.3f, Palette.Concrete).Move(0, 3.12f, -4.7f))
            .Block(Box(3.0f, 0.08f, 0.08f, Palette.Coal).Move(0, 4.15f, -5.3f), solidBox: false);
        // One box from 3.2 to 4.2 m stands for the handrail and its thirteen bars, which have none
        // of their own.
        mason.Collide(new(0, 3.7f, -5.3f), new(3, 1, 0.08f));
        for (var i = 0; i <= 12; i++)
            mason.Detail(Box(0.035f, 0.95f, 0.035f, Palette.Coal).Move(-1.48f + i * 0.2467f, 3.67f, -5.3f));
        // Three metres from the upper floor at 3.2 reach the roof at 6.2, through its hole.
        mason.Detail(Ladder(3.0f).Turn(0, 180, 0).Move(4.1f, 3.2f, 3.5f));
        // A rail beside the stairs: nobody steps off them below the upper floor.
        mason.Detail(Box(0.08f, 0.08f, 4.7f, Palette.WoodDark).Move(-3.25f, 4.1f, -0.1f)).Collide(new(-3.25f, 3.65f, -0.1f), new(0.08f, 0.95f, 4.7f));
        // Bars from z = -2.4 to 2.2 under the handrail; the box given to Collide above covers
        // them.
        for (var i = 0; i <= 12; i++)
            mason.Detail(Box(0.05f, 0.9f, 0.05f, Palette.WoodDark).Move(-3.25f, 3.65f, -2.4f + i * 0.383f));
        mason.Outside = mason.Inside;
        // These walls end under the slabs: 0.15 + 2.85 = 3.0 and 3.2 + 2.8 = 6.0, each 0.2 m below
        // the floor above. The upper one starts at x = -3.2 to keep clear of the stairs' hole,
        // which ends at -3.3.
        mason.Wall(new(1.6f, -3.95f), new(1.6f, 3.95f), 0.15f, 2.85f, Door(2.2f), Door(6.2f)).Wall(new(-3.2f, 0.4f), new(4.95f, 0.4f), 3.2f, 2.8f, Door(2), Door(6.4f));
        FurnishBelow(mason, look);
        mason.Detail(Bed().Move(3.9f, 3.2f, -2.6f), solidBox: true).Detail(Table(1.2f, 0.7f).Move(-0.8f, 3.2f, -2.6f), solidBox: true).Detail(Chair().Turn(0, 190, 0).Move(-0.9f, 3.2f, -1.9f))
            .Detail(Sofa(look.Shutters).Move(0, 3.2f, 3.85f), solidBox: true).Detail(Rug(2.2f, 1.5f, Palette.Canvas, look.Shutters).Move(0, 3.205f, 2))
            .Detail(Rug(2, 1.4f, Palette.RedDusk, Palette.Canvas).Move(1.7f, 3.205f, -1.6f)).Detail(Painting(1.1f, 0.7f).Move(1, 4.9f, 0.28f));
        // The awning belongs to the wide shop window: Window(7.8) in front lies at x = 5 - 7.8 =
        // -2.8.
        mason.Detail(Awning(2.6f, look.Shutters).Move(-2.8f, 2.85f, -4.12f)).Detail(Sign(look.Shutters).Move(-4.7f, 2.75f, -4.1f));
        // Flower boxes under the two upper windows in front, at 5 - 8.2 = -3.2 and 5 - 1.6 = 3.4.
        foreach (var x in new[] { -3.2f, 3.4f })
            mason.Detail(Box(1.1f, 0.17f, 0.2f, Palette.WoodDark).Move(x, 4.1f, -4.28f)).Detail(Box(1, 0.12f, 0.18f, Palette.Leaf).Move(x, 4.22f, -4.28f)).Detail(Doorsteps.Blossoms(5, 0.45f, 0.06f).Move(x, 4.3f, -4.28f));
        Step(mason, 0.6f, -4.2f, 1.8f);
        Step(mason, 2.6f, 4.2f, 1.8f);
        Doorstep(mason, look, -4.15f, 1.75f, 3.4f, -1.1f);
        if (look.IsOld)
            BareBricks(mason, (1.8f, 1.1f, -4), (-0.65f, 1.5f, -4), (1.8f, 4.6f, -4), (0.4f, 1.3f, 4), (4.3f, 1.7f, 4), (-1.5f, 4.5f, 4));
        Light(mason.Lantern(1.6f, 2.35f, -4.3f), look, (-1.9f, 2.7f, 0, 8), (2.8f, 2.7f, 0, 7), (1.5f, 5.7f, -1.8f, 8), (1, 5.7f, 2.3f, 7));
        // An empty node marks the foot of the ladder, 0.2 m before it on the side of −z. It has to
        // move with the ladder.
        return mason.Build(look.Name, new Piece("ladder").At(4.1f, 3.2f, 3.3f));
    }

    /// <summary>Furnishes the ground floor: a shop on the street's side or, in old houses, a tavern, and the kitchen beside it.</summary>
    private static void FurnishBelow(Mason mason, Look look)
    {
        // Counter, shelves and shade serve both shop and tavern. The shades, here and in the
        // kitchen, hang at the places of lamps 0 and 1 in TownHouse, lit or not, and a cord of 0.3
        // m from 2.7 reaches the ceiling at 3.0.
        mason.Detail(Counter(look.Shutters).Move(-1, 0.15f, 2.3f), solidBox: true).Detail(Shelves(2.6f, 4).Move(-0.3f, 0.15f, 3.88f)).Detail(LampShade(0.3f, look.Shutters).Move(-1.9f, 2.7f, 0));
        if (look.IsOld)
            foreach (var (x, z) in new[] { (-2.5f, -0.6f), (-0.9f, 0.9f) })
                mason.Detail(Table(0.8f, 0.8f).Move(x, 0.15f, z), solidBox: true).Detail(Chair().Turn(0, 80, 0).Move(x - 0.65f, 0.15f, z)).Detail(Chair().Turn(0, 260, 0).Move(x + 0.65f, 0.15f, z));
        else
            mason.Detail(Fruit(Palette.Orange).Move(-2.5f, 0.15f, -3.5f), solidBox: true).Detail(Fruit(Palette.Green).Turn(0, 8, 0).Move(-1.8f, 0.15f, -3.5f), solidBox: true).Detail(Rug(2.2f, 1.5f, look.Shutters, Palette.Canvas).Move(-1.4f, 0.155f, -0.6f));
        // The kitchen lies beyond the inner wall at x = 1.6. The cupboard's doors look along +x,
        // so at the wall of +x it is turned by 180 degrees to face the room.
        mason.Detail(Table(0.9f, 1.6f).Move(4.3f, 0.15f, -0.9f), solidBox: true).Detail(Chair().Turn(0, 80, 0).Move(3.4f, 0.15f, -0.7f))
            .Detail(Cupboard().Turn(0, 180, 0).Move(4.55f, 0.15f, 3.3f), solidBox: true).Detail(Sideboard().Turn(0, 270, 0).Move(1.73f, 0.15f, 0.25f), solidBox: true)
            .Detail(LampShade(0.3f, Palette.Bone).Move(2.8f, 2.7f, 0)).Detail(Painting(0.8f, 0.6f).Turn(0, 90, 0).Move(4.88f, 1.8f, 0.3f));
    }

    /// <summary>A round shop sign that hangs over the street, without words.</summary>
    private static Solid Sign(Swatch color) => new(Box(0.05f, 0.05f, 0.85f, Palette.Coal).Move(0, 0.4f, -0.42f), LatheAhead(color, 12, (0.32f, -0.03f), (0.32f, 0.03f)).Turn(0, 90, 0).Move(0, 0.05f, -0.5f),
        LatheAhead(Palette.White, 4, (0.16f, -0.04f), (0.16f, 0.04f)).Turn(0, 90, 0).Move(0, 0.05f, -0.5f));

    /// <summary>A hall of sheet iron with gates for cars, a gallery and a ladder to it.</summary>
    private static Piece Warehouse()
    {
        var plan = new Rect(-9, -6, 18, 12);
        // The ribs further down leave out these openings by ranges of x written by hand. The front
        // gate at 4.5 lies at x = 9 - 4.5 = 4.5 and spans 2.5 to 6.5, so ribs between 2.3 and 6.7
        // are skipped. An opening that moves needs its range changed too.
        var mason = new Mason(Palette.BlueDusk, Palette.Bone, Palette.Yellow)
            .Floor(new Rect(-9.3f, -6.3f, 18.6f, 12.6f), 0.1f, 0.7f, Palette.Concrete)
            .Walls(plan, 0.1f, 5, [new(4.5f, 4, 0, 3.9f, OpeningKind.Door), new(13.4f, 2.4f, 2.4f, 3.6f)], [new(6, 4, 0, 3.9f, OpeningKind.Door)],
                [Door(3), new(9, 2.4f, 2.4f, 3.6f), new(14, 2.4f, 2.4f, 3.6f)],
                [Door(3), new(8, 2.4f, 3.4f, 4.4f)])
            .Gable(plan, 5.1f, 1.7f, Palette.Rust, Palette.TileDark, 0.35f);
        // Ribs make sheets of the walls.
        for (var x = -8.6f; x <= 8.7f; x += 0.86f)
            foreach (var z in new[] { -6.13f, 6.13f })
                if (!(z < 0 && (x is > 2.3f and < 6.7f || x is > -5.9f and < -3.1f)) && !(z > 0 && (x is > -6.9f and < -4.9f || x is > -1.4f and < 1.4f || x is > 3.6f and < 6.4f)))
                    mason.Detail(Box(0.09f, 4.95f, 0.05f, Palette.BlueDusk).Move(x, 2.6f, z));
        // Gallery along the back wall.
        mason.Block(Box(10, 0.14f, 2.2f, Palette.WoodGray).Move(3.8f, 2.7f, 4.75f)).Detail(Box(10, 0.06f, 0.06f, Palette.Yellow).Move(3.8f, 3.72f, 3.68f));
        // A single box for the gallery's rail; the bars below are for the eye.
        mason.Collide(new(3.8f, 3.2f, 3.68f), new(10, 0.95f, 0.06f));
        for (var x = -1.1f; x < 9; x += 1.22f)
            mason.Detail(Box(0.05f, 0.95f, 0.05f, Palette.Yellow).Move(x, 3.25f, 3.68f));
        foreach (var x in new[] { -1.1f, 3.8f, 8.6f })
            mason.Block(Box(0.16f, 2.6f, 0.16f, Palette.Slate).Move(x, 1.35f, 3.75f));
        // Turned by 90 degrees, the stairs run along x from -5.2 over 4 m to -1.2, where the
        // gallery begins, and climb from 0.1 to 2.77, the top of its floor.
        mason.Stairs(new(-5.2f, 0.1f, 5), 1.6f, 2.67f, 4.0f, Palette.Slate, 90);
        // Trusses, shelves and goods.
        foreach (var x in new[] { -4.5f, 0, 4.5f })
            mason.Detail(Box(0.12f, 0.16f, 11.8f, Palette.Slate).Move(x, 5.1f, 0)).Detail(Box(0.10f, 1.6f, 0.10f, Palette.Slate).Move(x, 5.9f, 0));
        // The second crate stands on the first: 0.1 + 1.4 = 1.5.
        mason.Detail(Props.Crate(1.4f).Move(-7.6f, 0.1f, 0.6f), solidBox: true)
            .Detail(Props.Crate(1.0f).Turn(0, 14, 0).Move(-7.4f, 1.5f, 0.6f), solidBox: true)
            .Detail(Props.Crate(1.4f).Turn(0, 6, 0).Move(-5.9f, 0.1f, 1.2f), solidBox: true)
            .Detail(Props.Barrel(Palette.Yellow).Move(7.9f, 0.1f, -4.9f), solidBox: true)
            .Detail(Props.Barrel(Palette.Rust).Move(8.1f, 0.1f, -4.1f), solidBox: true)
            .Detail(Props.Crate(1.2f).Turn(0, 30, 0).Move(0.3f, 0.1f, -2.2f), solidBox: true);
        // The third lamp is outside, before the front gate at z = -6.4. These lamps do not depend
        // on a Look.
        return mason.Lamp(-4.5f, 4.6f, -1, 12).Lamp(4.5f, 4.6f, -1, 12).Lamp(4.5f, 4.4f, -6.4f, 7).Lantern(-5, 2.4f, 6.35f).Build("house-warehouse");
    }

    private static Piece Hut()
    {
        // The hut has a single door, in front at x = 2.2 - 1.3 = 0.9, and one side without any
        // opening.
        var plan = new Rect(-2.2f, -1.8f, 4.4f, 3.6f);
        var mason = new Mason(Palette.Wood, Palette.WoodLight, Palette.WoodDark)
            .Floor(plan, 0.12f, 0.5f, Palette.WoodDark)
            .Walls(plan, 0.12f, 2.4f, [Door(1.3f), Window(3.3f, 0.8f)], [Window(1.8f, 0.9f)], [Window(2.2f, 0.9f)], [])
            .Gable(plan, 2.5f, 1.1f, Palette.WoodGray, Palette.WoodDark, 0.35f);
        // Eight laths, from 0.35 to 2.45 m, on the two side walls.
        for (var y = 0.35f; y < 2.5f; y += 0.3f)
            mason.Detail(Box(0.03f, 0.03f, 3.8f, Palette.WoodDark).Move(2.32f, y, 0).WithMirror());
        return mason.Detail(Table(0.9f, 0.6f).Move(1.5f, 0.12f, 1.1f), solidBox: true).Lamp(0, 2.3f, 0.2f, 5).Lantern(0.1f, 2.05f, -2.1f).Build("house-hut");
    }

    /// <summary>The ruin of a town house: walls of all heights and a heap of bricks.</summary>
    private static Piece Ruin()
    {
        var mason = new Mason(Palette.PlasterRose, Palette.Plaster, Palette.Brick)
            .Floor(new Rect(-5.2f, -4.2f, 10.4f, 8.4f), 0.15f, 0.75f, Palette.ConcreteDark);
        (Vector2 From, Vector2 To, float[] Heights)[] walls =
        [
            (new(5, -4), new(-5, -4), [2.9f, 1.2f, 0.12f, 1.6f, 2.8f, 3.6f]), (new(5, 4), new(5, -4), [4.6f, 3.9f, 2.2f, 1.1f, 2.6f]),
            (new(-5, 4), new(5, 4), [1.0f, 0.12f, 2.4f, 3.4f, 4.2f, 4.8f]), (new(-5, -4), new(-5, 4), [3.4f, 2.5f, 0.9f, 0.5f]),
        ];
        // A wall is cut into as many equal lengths as it has heights. The front, 10 m with six
        // heights, has pieces of 1.67 m, and its third, just 0.12 m high, leaves a gap from x =
        // 1.67 to 0.
        foreach (var (from, to, heights) in walls)
            for (var i = 0; i < heights.Length; i++)
                mason.Wall(Vector2.Lerp(from, to, i / (float)heights.Length), Vector2.Lerp(from, to, (i + 1f) / heights.Length), 0.15f, heights[i]);
        for (var i = 0; i < 34; i++)
        {
            var dice = new Dice(i + 5);
            // Steps of 137 degrees spread the rubble around the middle instead of lining it up in
            // rows. The seed comes from i, so a longer loop keeps the pieces already there.
            var at = Vector3.Transform(new Vector3(0, 0, dice.Range(0.2f, 2.6f)), Maths.FromAngles(0, i * 137, 0));
            // The heap rises to its middle: at 0.2 m from it a piece lies at about 0.7 m, from 2.2
            // m outwards at 0.25. The offset of 1.4 and 0.8 is the heap's place in the ruin,
            // repeated in the box below.
            mason.Detail(Box(dice.Range(0.25f, 0.8f), dice.Range(0.15f, 0.35f), dice.Range(0.25f, 0.6f), i % 3 == 0 ? Palette.Plaster : Palette.Brick)
                .Turn(dice.Range(-25f, 25f), dice.Range(0f, 180f), dice.Range(-25f, 25f))
                .Move(at.X + 1.4f, 0.25f + 0.5f * MathF.Max(0, 1 - at.Length() / 2.2f), at.Z + 0.8f));
        }
        // One low box stands for the heap, up to 0.6 m. Rubble further out than 1.3 m along x or z
        // lies beyond it.
        mason.Collide(new(1.4f, 0.35f, 0.8f), new(2.6f, 0.5f, 2.6f));
        return mason.Build("house-ruin");
    }

    /// <summary>A ladder along y, to be climbed from the side of −z.</summary>
    public static Solid Ladder(float height)
    {
        var ladder = new Solid(Box(0.05f, height, 0.05f, Palette.Slate).Move(0.22f, height / 2, 0).WithMirror());
        // Rungs begin at 0.25 m and stay below the top: a ladder of 3 m gets ten, the last at
        // 2.95.
        for (var y = 0.25f; y < height; y += 0.3f)
            ladder.Add(Box(0.42f, 0.035f, 0.035f, Palette.Steel).Move(0, y, 0));
        return ladder;
    }
}
