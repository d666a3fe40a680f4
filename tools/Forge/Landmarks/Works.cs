/*
 * Builds six large structures for LandmarkMaker, which writes each to a file named after it.
 * Church, hangar, factory and control tower go through a Mason: calls to it gather floors, walls,
 * solid blocks, details and collision boxes, and Build turns these into a piece at the end.
 * Chimney and water tower have no rooms and are put together directly from a Solid and a few
 * boxes. Where a Block or Detail is slanted or curved, solidBox is false or left out and Collide
 * supplies a simpler box, so a change of shape often needs a matching change there.
 */
using Forge.Models;
using Forge.Scenery;
using static Forge.Models.Shapes;

namespace Forge.Landmarks;

/// <summary>Large buildings with room for a fight inside, several ways in and something to climb.</summary>
public static class Works
{
    /// <summary>
    /// Each read builds the six pieces again. Their names become file names and must differ from
    /// those of Harbour, since both lists are written side by side.
    /// </summary>
    public static IEnumerable<Piece> All => [Church(), Hangar(), Factory(), Chimney(), ControlTower(), WaterTower()];

    /// <summary>
    /// The first number is the middle of the opening, measured along the wall from its start: a
    /// window at 2.6 that is 4.2 wide leaves 0.5 on either side of a wall of 5.2.
    /// </summary>
    private static Opening Door(float at, float width, float height = 2.3f) => new(at, width, 0, height, OpeningKind.Door);
    /// <summary>
    /// Sill and head count from the foot of the wall and not from the ground, so in the belfry,
    /// whose walls start at 9.2, a sill of 0.95 lies at 10.15.
    /// </summary>
    private static Opening Window(float at, float width, float sill, float head) => new(at, width, sill, head);

    /// <summary>A nave with benches and a bell tower, whose ladder leads to four wide openings above all roofs.</summary>
    private static Piece Church()
    {
        const float belfry = 9;
        var nave = new Rect(-4, -6, 8, 13);
        var tower = new Rect(-2, -10, 4, 4);
        // The first and third lists of openings belong to the sides along the plan's width, here
        // 8, the second and fourth to those along its height, here 13. An opening at 10.5
        // therefore fits only the latter two.
        var mason = new Mason(Palette.Plaster, Palette.White, Palette.StoneDark)
            .Floor(new(-4.3f, -10.3f, 8.6f, 17.6f), 0.2f, 0.9f, Palette.Stone)
            .Walls(nave, 0.2f, 5, [Door(4, 1.8f, 2.8f)], [Window(2.5f, 1, 1.2f, 3.8f), Window(6.5f, 1, 1.2f, 3.8f), Window(10.5f, 1, 1.2f, 3.8f)], [Window(4, 1.6f, 2, 4.2f)], [Window(2.5f, 1, 1.2f, 3.8f), Door(6.5f, 1.3f), Window(10.5f, 1, 1.2f, 3.8f)]);
        // Three walls of the tower rise from 0.2 to 9. The fourth starts at 5.2, where the nave's
        // own wall ends, and is 3.8 high, so the four end level under the belfry's floor of 9 to
        // 9.2. The last rectangle given to that floor is the hole for the ladder.
        mason.Wall(new(2, -10), new(-2, -10), 0.2f, 8.8f, Door(2, 1.6f, 2.6f)).Wall(new(2, -6), new(2, -10), 0.2f, 8.8f, Window(2, 0.6f, 4.5f, 5.8f)).Wall(new(-2, -10), new(-2, -6), 0.2f, 8.8f, Window(2, 0.6f, 4.5f, 5.8f)).Wall(new(-2, -6), new(2, -6), 5.2f, 3.8f)
            .Floor(tower, belfry + 0.2f, 0.2f, Palette.Wood, new(-1.8f, -7.5f, 1.3f, 1.3f))
            .Walls(tower, belfry + 0.2f, 2.8f, [Window(2, 2.2f, 0.95f, 2.3f)], [Window(2, 2.2f, 0.95f, 2.3f)], [Window(2, 2.2f, 0.95f, 2.3f)], [Window(2, 2.2f, 0.95f, 2.3f)]);
        // The ridge comes to 5.2 + 3.4 = 8.6, which keeps it below the belfry's openings.
        Roof(mason, nave, 5.2f, 3.4f);
        mason.Block(Loft([Ring(new(0, 12, -8), 6.6f, 6.6f, 4), Ring(new(0, 12.2f, -8), 6.6f, 6.6f, 4), Ring(new(0, 18, -8), 0.2f, 0.2f, 4)], Palette.TileDark), solidBox: false)
            .Detail(Box(0.12f, 1.5f, 0.12f, Palette.Brass).Move(0, 18.6f, -8)).Detail(Box(0.7f, 0.12f, 0.12f, Palette.Brass).Move(0, 18.8f, -8))
            .Detail(Lathe(Palette.Brass, 8, (0.55f, 10.6f), (0.42f, 10.9f), (0.3f, 11.5f), (0.08f, 11.7f)).Move(0, 0.2f, -8))
            .Detail(Houses.Ladder(belfry + 0.8f).Turn(0, 90, 0).Move(-1.75f, 0.2f, -6.9f));
        // One box from 12 to 16 stands in for the spire, which was added without a box of its own;
        // the thin tip up to 18 stays free.
        mason.Collide(new(0, 14, -8), new(3, 4, 3));
        // Benches 2.4 wide at x = ±2 leave an aisle of 1.6 down the middle.
        foreach (var z in new[] { -3.5f, -1.5f, 0.5f, 2.5f })
            foreach (var x in new[] { -2, 2 })
                mason.Detail(new Solid(Box(2.4f, 0.08f, 0.45f, Palette.Wood).Move(0, 0.48f, 0), Box(2.4f, 0.5f, 0.06f, Palette.WoodDark).Move(0, 0.72f, -0.22f), Box(0.08f, 0.46f, 0.4f, Palette.WoodDark).Move(1.1f, 0.23f, 0).WithMirror()).Move(x, 0.2f, z), solidBox: true);
        mason.Detail(Box(2, 1, 0.9f, Palette.StoneWarm, 0.04f).Move(0, 0.7f, 5.4f), solidBox: true);
        // The ladder node stands 0.25 in front of the drawn rungs and under the hole in the
        // belfry's floor. Moving the ladder means moving the rungs, the node and the hole
        // together.
        return mason.Lamp(0, 4.6f, -2, 10).Lamp(0, 4.6f, 3.5f, 10).Lamp(0, belfry + 2.7f, -8, 5).Lantern(1.2f, 2.7f, -10.35f).Build("church", new Piece("ladder").At(-1.5f, 0.2f, -6.9f));
    }

    /// <summary>A roof whose ridge runs along z.</summary>
    private static void Roof(Mason mason, Rect plan, float eaves, float rise)
    {
        // The roof is built along x and then turned, for the mason knows one direction only.
        var roof = new Mason(mason.Outside, mason.Inside, mason.Trim).Gable(new(plan.Y, -plan.Right, plan.Height, plan.Width), eaves, rise, Palette.Tile, Palette.TileDark);
        // The turn maps x to z and z to −x, which is why the plan went in as (Y, −Right, Height,
        // Width). The church's nave, x −4 to 4 and z −6 to 7, is built as x −6 to 7 and z −4 to 4
        // and lands in its place. Only shell and details are taken over from the helper, so the
        // boxes are made below.
        mason.Block(roof.Shell.Turn(0, -90, 0), solidBox: false).Detail(roof.Details.Turn(0, -90, 0));
        var (half, slope) = (plan.Width / 2, MathF.Atan2(rise, plan.Width / 2) * Maths.RadiansToDegrees);
        // One slanting box for each half of the roof. For the church that is half = 4 and a slope
        // of about 40 degrees, with centres at x = ±2 and y = 6.9 and a length of 5.25 + 0.4 down
        // the slope. The yaw of 90 lays the box's x side along the ridge.
        foreach (var side in new[] { -1, 1 })
            mason.Collide(new(plan.Center.X + side * half / 2, eaves + rise / 2, plan.Center.Y), new(plan.Height, 0.14f, MathF.Sqrt(rise * rise + half * half) + 0.4f), 90, side * slope);
    }

    /// <summary>A vault for two aircraft, open in front, with a workshop along its back.</summary>
    private static Piece Hangar()
    {
        const float half = 12, foot = 11.5f, depth = 22, height = 8.5f;
        // Sheets of bare steel: painted dark, the side in the shade would be a black hole.
        var mason = new Mason(Palette.Steel, Palette.Bone, Palette.Yellow).Floor(new(-half - 0.4f, -depth / 2 - 1, half * 2 + 0.8f, depth + 2), 0.08f, 0.9f, Palette.Concrete);
        const int ribs = 10;
        // The vault is a chain of ten flat sheets between neighbouring points of Arch, from left
        // to right. That direction matters: it keeps the local underside of each sheet towards the
        // inside.
        for (var i = 0; i < ribs; i++)
        {
            Vector2 a = Arch(i / (float)ribs), b = Arch((i + 1f) / ribs);
            var (middle, way) = ((a + b) / 2, b - a);
            var roll = MathF.Atan2(way.Y, way.X) * Maths.RadiansToDegrees;
            // Ends are removed and the inside is painted while the sheet still lies flat. After
            // the turn, the inner face of a side sheet would point along x, and the test for a
            // normal pointing down would miss it. The extra 0.05 of length covers the joints.
            mason.Block(Box(way.Length() + 0.05f, 0.16f, depth, i % 2 == 0 ? Palette.Steel : Palette.Ash).Remove(face => MathF.Abs(face.Normal.X) > 0.9f)
                .Paint(Palette.Bone, face => face.Normal.Y < -0.9f).Turn(0, 0, roll).Move(middle.X, middle.Y, 0), solidBox: false);
            // The box has its long side along x and is swung by 90 degrees, so the tilt changes
            // sign against the drawn sheet. Roof does the same: its left half, which rises towards
            // +x, gets a negative angle.
            mason.Collide(new(middle.X, middle.Y, 0), new(depth, 0.16f, way.Length()), 90, -roll);
            // Frames stand at −11, −5.5, 0, 5.5 and 11. The last one is reached because 5.5 adds
            // up without rounding; with a step such as 2.2 it could be lost.
            for (var z = -depth / 2; z <= depth / 2; z += 5.5f)
                mason.Detail(Box(way.Length() + 0.1f, 0.22f, 0.22f, Palette.Slate).Turn(0, 0, roll).Move(middle.X * 0.985f, middle.Y - 0.14f, z));
        }
        mason.Wall(new(-foot, depth / 2), new(foot, depth / 2), 0.08f, 3.2f, Door(2.7f, 1.4f), Window(7.7f, 3, 1.4f, 2.6f), Door(14.7f, 4, 3), Window(19.7f, 3, 1.4f, 2.6f));
        // Closes the space between the back wall and the vault. The points at both ends of the
        // arch lie on the ground and are left out, and the outline starts at 3.2 instead, just
        // below the first point used, at about 3.5.
        mason.Block(Plate(0.2f, Palette.Steel, 0, [(-foot, 3.2f), .. Enumerable.Range(1, ribs - 1).Select(i => Arch(i / (float)ribs)).Select(p => (p.X, p.Y)), (foot, 3.2f)]).Turn(0, 90, 0).Move(0, 0, depth / 2), solidBox: false);
        // A plain box from 3.2 to 8 takes the place of the curved outline for collision.
        mason.Collide(new(0, 5.6f, depth / 2), new(18, 4.8f, 0.2f));
        mason.Detail(Props.Crate(1.4f).Move(-9, 0.08f, 7), solidBox: true).Detail(Props.Crate(1).Turn(0, 20, 0).Move(-7.5f, 0.08f, 8), solidBox: true).Detail(Props.Barrel(Palette.Red).Move(9.5f, 0.08f, 3), solidBox: true).Detail(Props.Barrel(Palette.Red).Move(9.9f, 0.08f, 3.8f), solidBox: true)
            .Detail(Box(4, 0.95f, 0.9f, Palette.Steel, 0.03f).Move(3, 0.55f, 9.6f), solidBox: true).Detail(Box(1.2f, 2.4f, 3, Palette.Yellow, 0.04f).Move(-10, 1.3f, 0), solidBox: true).Detail(Box(0.15f, 0.02f, depth - 2, Palette.Yellow).Move(0, 0.09f, 0));
        return mason.Lamp(0, 7.4f, -5, 15).Lamp(0, 7.4f, 5, 15).Build("hangar");

        // Point of the vault for t from 0 on the left to 1 on the right: Arch(0) is (−11.5, 0),
        // Arch(0.1) about (−11.4, 3.5) and Arch(0.5) the top at (0, 8.5).
        static Vector2 Arch(float t)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * t);
            // The sides of the vault stand upright, so that the walls in front and behind meet them.
            return new(Math.Clamp(-cos * half, -foot, foot), MathF.Pow(MathF.Max(sin, 0), 0.75f) * height);
        }
    }

    /// <summary>A hall under a saw-tooth roof: machines to hide behind, a gallery along two walls, five ways in.</summary>
    private static Piece Factory()
    {
        var plan = new Rect(-13, -9, 26, 18);
        const float walls = 6.5f, gallery = 3.3f;
        var mason = new Mason(Palette.Brick, Palette.Bone, Palette.ConcreteDark)
            .Floor(new(-13.4f, -9.4f, 26.8f, 18.8f), 0.1f, 0.9f, Palette.Concrete)
            .Walls(plan, 0.1f, walls, [Window(3, 3, 3.8f, 5.6f), Door(8.5f, 4.2f, 4), Window(14, 3, 3.8f, 5.6f), Window(19, 3, 1.2f, 2.6f), Door(23.5f, 1.4f)], [Door(4, 1.4f), Window(10, 3, 1.2f, 2.6f)], [Window(4, 3, 3.8f, 5.6f), Window(10, 3, 1.2f, 2.6f), Door(17, 4.2f, 4), Window(22.5f, 3, 3.8f, 5.6f)], [Window(5, 3, 3.8f, 5.6f), Door(13, 1.4f)]);
        // Four teeth of 6.5 fill the hall's width of 26, starting at x = −13. Each rises by 2.4 to
        // an upright pane at its right end. The sheet is 6.95 long because the slanting way
        // measures about 6.93.
        for (var tooth = 0; tooth < 4; tooth++)
        {
            var x = -13 + tooth * 6.5f;
            var slope = MathF.Atan2(2.4f, 6.5f) * Maths.RadiansToDegrees;
            mason.Block(Box(6.95f, 0.16f, 18.6f, Palette.Slate).Turn(0, 0, slope).Move(x + 3.25f, walls + 1.3f, 0), solidBox: false);
            mason.Block(Box(0.12f, 2.3f, 18, Palette.Glass).Move(x + 6.45f, walls + 1.25f, 0), solidBox: false);
            // For collision a tooth is one level box at the middle height of its slope.
            mason.Collide(new(x + 3.25f, walls + 1.2f, 0), new(6.5f, 0.3f, 18));
            // Triangles of brick close each tooth at both end walls, above the straight top of the
            // wall.
            foreach (var z in new[] { -9f, 9f })
                mason.Block(Plate(0.22f, Palette.Brick, 0, (x, walls), (x + 6.5f, walls), (x + 6.5f, walls + 2.4f)).Turn(0, 90, 0).Scale(1, 1, 1).Move(0, 0, z), solidBox: false);
            for (var z = -9f; z <= 9; z += 3)
                mason.Detail(Box(0.1f, 2.3f, 0.12f, Palette.Coal).Move(x + 6.52f, walls + 1.25f, z));
        }
        // Gallery in the back, with stairs at its end.
        mason.Block(Box(19, 0.14f, 2.2f, Palette.WoodGray).Move(3, gallery, 7.8f)).Detail(Box(19, 0.06f, 0.06f, Palette.Yellow).Move(3, gallery + 1, 6.75f)).Stairs(new(-11.1f, 0.1f, 7.8f), 1.4f, gallery, 4.6f, Palette.Slate, 90);
        // The railing was drawn as a detail and blocks only through this box. The gallery starts
        // at x = −6.5, exactly where the stairs arrive: −11.1 plus a run of 4.6.
        mason.Collide(new(3, gallery + 0.5f, 6.75f), new(19, 0.9f, 0.06f));
        foreach (var x in new[] { -6, 0, 6, 12 })
            mason.Block(Box(0.25f, walls, 0.25f, Palette.Slate).Move(x, walls / 2, 6.6f)).Block(Box(0.25f, walls, 0.25f, Palette.Slate).Move(x, walls / 2, -3));
        // The moving bars are gathered apart from the mason's work and handed to Build as a piece
        // of their own, "belts", so they remain separate from the still machines.
        var belts = new Solid();
        foreach (var (x, z, color) in new[] { (-8f, -1f, Palette.Green), (-2.5f, -5.5f, Palette.BlueDusk), (3.5f, 0.5f, Palette.Green), (9, -5, Palette.BlueDusk) })
        {
            mason.Detail(new Solid(Box(2.8f, 1.3f, 1.6f, color, 0.06f).Move(0, 0.65f, 0), Box(1.2f, 0.9f, 1.2f, Palette.Steel, 0.05f).Move(-0.6f, 1.7f, 0), LatheAhead(Palette.Coal, 9, (0.45f, -0.1f), (0.45f, 0.1f)).Move(0.8f, 1.2f, -0.9f)).Move(x, 0.1f, z), solidBox: true);
            // A belt comes out of each machine, over its edge and down; its bars run.
            mason.Detail(new Solid(Box(1.42f, 0.03f, 1.06f, Palette.Rubber).Move(0.7f, 1.315f, 0), Box(0.03f, 1.15f, 1.06f, Palette.Rubber).Move(1.415f, 0.75f, 0)).Move(x, 0.1f, z));
            // The sheets lie 0.005 outside the rubber, on top and in front, so that the two
            // surfaces don't flicker through each other. They need the same Move as their machine.
            belts.Add(Sheet(new(0, 1.335f, -0.5f), new(1.435f, 0, 0), new(0, 0, 1), new(6, 1), "wire").Move(x, 0.1f, z), Sheet(new(1.435f, 1.335f, -0.5f), new(0, -1.16f, 0), new(0, 0, 1), new(5, 1), "wire").Move(x, 0.1f, z));
        }
        return mason.Lamp(-7, 5.8f, -1, 13).Lamp(0, 5.8f, 0, 13).Lamp(7, 5.8f, -1, 13).Lantern(-2, 4.3f, -9.35f).Build("factory", new Piece("belts", belts));
    }

    private static Piece Chimney()
    {
        var chimney = new Solid(Box(3.6f, 2, 3.6f, Palette.Brick, 0.05f).Move(0, 0.8f, 0), Lathe(Palette.Brick, 10, (1.5f, 1.8f), (1.0f, 23)), Lathe(Palette.ConcreteDark, 10, (1.2f, 23), (1.25f, 24), (0.8f, 24)));
        // The formula follows the shaft, which narrows from 1.5 to 1.0, and adds 0.1 so that the
        // bands stand out. At y = 8 the band has a radius of 1.44 and the shaft 1.35.
        foreach (var y in new[] { 8, 15, 20 })
            chimney.Add(Lathe(Palette.Coal, 10, (1.53f - y * 0.0236f + 0.1f, y), (1.53f - y * 0.0236f + 0.1f, y + 0.25f)));
        return new Piece("chimney").With(new Piece("prop", chimney), new Piece("smoke").At(0, 24.2f, 0)).WithBox(new(0, 0.8f, 0), new(3.6f, 2, 3.6f)).WithBox(new(0, 12, 0), new(2, 23, 2)).Shade(1.5f, 0.45f, ground: true);
    }

    /// <summary>A tower from which the whole runway is seen. Stairs lead round it to a glazed room with a walk outside.</summary>
    private static Piece ControlTower()
    {
        const float deck = 7.2f;
        var plan = new Rect(-2.6f, -2.6f, 5.2f, 5.2f);
        // The lower walls end at 7.0, just inside the slab of 6.95 to 7.2. That slab is 8.4 wide
        // over walls of 5.2, which leaves a walk of 1.6 all round. The way up is a ladder inside,
        // through the hole given to the slab.
        var mason = new Mason(Palette.White, Palette.Ash, Palette.Orange)
            .Floor(new(-2.9f, -2.9f, 5.8f, 5.8f), 0.1f, 0.9f, Palette.ConcreteDark)
            .Walls(plan, 0.1f, deck - 0.3f, [Door(2.6f, 1.3f)], [Window(2.6f, 1.2f, 1, 2.1f), ], [Door(2.6f, 1.3f)], [Window(2.6f, 1.2f, 1, 2.1f)])
            .Floor(new(-4.2f, -4.2f, 8.4f, 8.4f), deck, 0.25f, Palette.Concrete, new(-2.2f, 0.9f, 1.3f, 1.3f));
        // Only the third side has a door, the one way out to the walk. The walls end at 9.9, the
        // underside of the orange roof slab.
        mason.Walls(plan, deck, 2.7f, [Window(2.6f, 4.2f, 0.95f, 2.3f)], [Window(2.6f, 4.2f, 0.95f, 2.3f)], [Door(2.6f, 1.2f)], [Window(2.6f, 4.2f, 0.95f, 2.3f)])
            .Floor(new(-3.2f, -3.2f, 6.4f, 6.4f), deck + 2.95f, 0.25f, Palette.Orange)
            .Detail(Houses.Ladder(deck + 0.9f).Turn(0, 90, 0).Move(-2.1f, 0.1f, 1.5f)).Detail(Rod(new(1, deck + 2.9f, 1), new(1, deck + 6, 1), 0.07f, Palette.Red, 4)).Detail(Ball(0.55f, Palette.White, 1).Move(-1, deck + 3.5f, -0.8f));
        foreach (var (center, size) in new[] { (new Vector3(0, deck + 0.5f, -4.15f), new Vector3(8.4f, 0.95f, 0.08f)), (new(0, deck + 0.5f, 4.15f), new(8.4f, 0.95f, 0.08f)), (new(-4.15f, deck + 0.5f, 0), new(0.08f, 0.95f, 8.4f)), (new(4.15f, deck + 0.5f, 0), new(0.08f, 0.95f, 8.4f)) })
        {
            // The size describes the whole railing; replacing its Y gives two thin bars of the
            // same length, while the full height goes to the collision box.
            mason.Detail(Box(size with { Y = 0.08f }, Palette.Coal).Move(center + new Vector3(0, 0.45f, 0))).Detail(Box(size with { Y = 0.06f }, Palette.Coal).Move(center));
            mason.Collide(center, size);
        }
        mason.Detail(Box(3.2f, 0.9f, 0.8f, Palette.Steel, 0.04f).Move(0.4f, deck + 0.45f, -1.7f), solidBox: true);
        return mason.Lamp(0, deck + 2.5f, 0.4f, 6).Lamp(0, 5, 0.6f).Lantern(1, 2.4f, -2.9f).Build("control-tower", new Piece("ladder").At(-1.85f, 0.1f, 1.5f));
    }

    private static Piece WaterTower()
    {
        const float deck = 8;
        var tower = new Solid(Lathe(Palette.WoodGray, 12, (2.3f, deck + 0.2f), (2.4f, deck + 3.4f), (0.2f, deck + 4.9f)), Lathe(Palette.Slate, 12, (3.1f, deck), (3.1f, deck + 0.2f)));
        var piece = new Piece("water-tower").WithBox(new(0, deck + 1.8f, 0), new(3.6f, 3.4f, 3.6f)).WithBox(new(0, deck + 0.1f, 0), new(5.6f, 0.2f, 5.6f));
        foreach (var (x, z) in new[] { (1, 1), (1, -1), (-1, 1), (-1, -1) })
        {
            tower.Add(Rod(new(x * 2.2f, -0.4f, z * 2.2f), new(x * 1.6f, deck, z * 1.6f), 0.26f, Palette.Rust, 4));
            // One upright box per leg, set near the leg's place at half height, about 1.89 from
            // the middle. The lean of 0.6 over the whole height is small enough for that.
            piece.WithBox(new(x * 1.95f, deck / 2, z * 1.95f), new(0.4f, deck, 0.4f));
        }
        // One brace and one crossbar are made for the side at +z and turned three times more,
        // which works because the legs stand on a square.
        foreach (var yaw in new[] { 0, 90, 180, 270 })
            tower.Add(Rod(new(-2.1f, 0.6f, 2.15f), new(1.75f, deck - 0.5f, 1.65f), 0.09f, Palette.Rust, 3).Turn(0, yaw, 0), Box(3.9f, 0.12f, 0.12f, Palette.Rust).Move(0, 4, 1.9f).Turn(0, yaw, 0));
        // The tank widens from 2.3 to 2.4, so the upper hoop is a little larger than the lower;
        // both stand out by less than 0.1.
        tower.Add(Lathe(Palette.Coal, 12, (2.42f, deck + 1), (2.42f, deck + 1.15f)), Lathe(Palette.Coal, 12, (2.44f, deck + 2.4f), (2.44f, deck + 2.55f)), Houses.Ladder(deck + 1).Move(0, 0, -2.95f));
        return piece.With(new Piece("prop", tower), new Piece("ladder").At(0, 0, -3.1f)).Shade(1.4f, 0.5f, ground: true);
    }
}
