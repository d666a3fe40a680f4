/*
 * Builds the valley level in one pass over a shared LevelMap, and the order of the pass matters.
 * Build first gives the bare land its height from Rise, then levels building sites and lays roads,
 * and only then lets the methods for each place set down houses, goods and guns. Those methods get
 * a Site and work in its own turned coordinates, while points, vehicles and most turrets use
 * coordinates of the whole map. Placing marks ground as taken, and later steps such as Strew, Wall
 * and Puddles leave taken ground alone. Cover along the roads, fields and plants come last. Woods
 * gives one density for ground paint, fields and trees, so that these agree.
 */
using Game;
using static Game.SpawnPoint.Team;
using static Game.TurretSpawner.TurretSpawnType;
using static Game.VehicleSpawner.VehicleSpawnType;

namespace Forge.Levels;

/// <summary>
/// The valley. A lake in the west, a runway on the flat shore beside it, the factory on the other side of the road, woods and a quarry on
/// the slopes. The runway is the long view that nobody crosses unseen; the stream and the woods are the ways around it.
/// </summary>
public static class Valley
{
    private static readonly Way stream = new((330, 262), (220, 226), (130, 190), (60, 168), (-10, 176), (-90, 196), (-180, 188), (-262, 178));
    /// <summary>
    /// Height of the runway and its apron. Build levels both to it, and Airfield adds it to
    /// whatever goes through PutAtHeight, which knows nothing of the ground; a bare number in
    /// either place would leave marks and lamps buried or floating.
    /// </summary>
    private const float runway = 5.2f;

    public static LevelMap Build()
    {
        var level = new LevelMap("Valley", "valley", 23);
        var land = level.Land;
        // The old height is ignored here, so this has to come before all other shaping, which it
        // would wipe out.
        land.Shape(0, 0, land.Half, (x, z, _) => Rise(x, z));
        Rain.Fall(land, 90_000, 5);
        land.Carve(stream, 2.5f, 12, 3.2f);
        level.PaintNature(Woods);

        // Everything on the airfield hangs on this site, turned by 4 degrees. The apron at (48,
        // 20) comes out at about (-78.7, 16.6) on the map, close to the Hangar point and the end
        // of fieldRoad, which are written in map coordinates and do not follow if the field moves.
        var field = level.At(-128, 0, 4);
        field.Level(52, 330, 22, runway).At(48, 20).Level(66, 76, 16, runway);
        // Without a height, Level takes the one its middle has at this moment, so the land must
        // have its shape by now. Levelling after the roads were laid would change the ground under
        // their ends.
        level.At(-164, -262).Level(70, 58, 18);
        level.At(176, 104).Level(96, 74, 20);
        level.At(56, -72).Level(40, 36, 16);
        level.At(262, -70).Level(36, 34, 14);
        // Asphalt goes over the wider grass, so it must be painted second. TakeBox then marks the
        // strip, with a metre to spare on each side, for all later steps that ask for free ground.
        field.Pave(Cover.Grass, 60, 330, 6).Pave(Cover.Asphalt, 22, 312, 1).TakeBox(24, 314);
        var mainRoad = level.Road(6, Cover.Asphalt, (-120, -256), (-60, -220), (10, -150), (52, -84), (92, -20), (128, 40), (141, 73));
        // This road leads between the hangars onto the apron.
        var fieldRoad = level.Road(6, Cover.Asphalt, (46, -72), (4, -50), (-32, -18), (-45, 6), (-58, 15.6f), (-70, 16.4f));
        var quarryRoad = level.Road(4.5f, Cover.Gravel, (66, -74), (130, -88), (196, -70), (243, -69));
        var backRoad = level.Road(4.5f, Cover.Gravel, (262, -50), (272, 10), (246, 70), (222, 92));
        var northRoad = level.Road(4.5f, Cover.Earth, (-50, 50), (-30, 120), (-8, 164));
        var woodRoad = level.Road(3.6f, Cover.Earth, (2, -160), (64, -206), (122, -200), (190, -176), (224, -110), (248, -88));
        // A short branch from woodRoad to the camp in the woods. Its Way is not kept, so no cover
        // is put along it below.
        level.Road(3.6f, Cover.Earth, (129, -200), (130, -217));
        var shoreRoad = level.Road(4, Cover.Gravel, (-152, 168), (-196, 128), (-208, 92));
        var edgeRoad = level.Road(4, Cover.Earth, (-158, -230), (-186, -150), (-192, -40), (-204, 50), (-208, 92));
        // Clears the bed again after the roads above. It has to come before hutRoad, which crosses
        // the stream near (145, 196) and would otherwise be cut there.
        land.Carve(stream, 2, 4.5f, 2.6f);
        // The bed of the stream is dry up there: the road dips through it.
        var hutRoad = level.Road(4.5f, Cover.Earth, (-6, 188), (6, 224), (40, 246), (110, 232), (160, 180), (177, 139));
        // The deck takes its height from northRoad just before the stream. Bridge levels its
        // approaches at 10 m to either side, (16 + 1 + 3) / 2, which is about z 166 and 186:
        // between the end of northRoad at 164 and the start of hutRoad at 188. Move one of these
        // and the others must follow.
        level.At(-7, 176, 2).Bridge(land.HeightAt(-8, 160) + 0.2f);

        var points = AddPoints(level);
        Vehicles(level);
        level.At(72, -46, 145).Put("shelter", room: 2.5f);
        level.At(-52, -206, 200).Put("shelter", room: 2.5f);
        Airfield(field);
        FactoryYard(level.At(176, 104));
        Crossroads(level.At(56, -72));
        level.At(-164, -262, 0).Camp(70, 58);
        Quarry(level.At(262, -70));
        level.At(30, 262, 190).Hut();
        WoodCamp(level.At(126, -220));
        LakePier(level.At(-224, 92));
        Links(level, points);
        foreach (var (x, z) in new[] { (-226f, 120f), (-226, -240) })
            level.AddLanding(x, z, 90);

        foreach (var way in new[] { quarryRoad, backRoad, northRoad, hutRoad, woodRoad, edgeRoad, shoreRoad })
            level.CoverAlong(way, 8, way.Length - 8, Places.Roadside);
        // Starts 20 m along the road, because the camp's gate at the beginning has sandbags and
        // barriers of its own.
        level.CoverAlong(mainRoad, 20, mainRoad.Length - 10, "wall-low", "wall-middle", "hay", "rock-flat", "sandbags", "barrier");
        level.CoverAlong(fieldRoad, 10, fieldRoad.Length - 6, "hay", "crate", "sandbags", "barrier", "wall-low");
        level.Fields(48, (x, z) => x is > -100 and < 270 && z is > -270 and < 230 && Woods(x, z) < 0.2f && land.SteepnessAt(x, z, 4) < 0.3f);
        Grow(level);
        level.View(-30, 34, -200, 8, 340);
        level.Light(34, 52, "#ffe7bf", "#b0c4d2", 0.0018f);
        return level;
    }

    /// <summary>
    /// The order is also a contract with Links, which takes the indices apart by position: put a
    /// new point at the end, or change both.
    /// </summary>
    private static int[] AddPoints(LevelMap level) =>
    [
        // A player who has not chosen a place begins at the first one of his side in this list.
        level.AddPoint("Hangar", "3号飞机仓库", Blue, -78, 24, 22), level.AddPoint("Southern camp", "11号基地", Blue, -164, -262, 24),
        level.AddPoint("Crossroads", "2号公路区", Neutral, 62, -83), level.AddPoint("Factory", "1号指挥所", Red, 176, 100, 26),
        level.AddPoint("Quarry", "4号集合点", Red, 262, -70), level.AddPoint("Forest hut", "6号森林小屋", Red, 30, 258),
        level.AddPoint("Woods", "5号树林", Blue, 126, -220), level.AddPoint("Lake pier", "9号码头", Neutral, -222, 92),
    ];

    private static void Links(LevelMap level, int[] p)
    {
        var (hangar, camp, cross, factory, quarry, hut, woods, pier) = (p[0], p[1], p[2], p[3], p[4], p[5], p[6], p[7]);
        foreach (var (a, b) in new[] { (camp, hangar), (camp, cross), (camp, woods), (hangar, cross), (hangar, hut), (cross, factory), (cross, woods), (cross, quarry), (woods, quarry), (quarry, factory), (hut, factory) })
            level.Join(a, b);
        // The pier is joined apart from the rest: by land to the hangar, only by water to the
        // southern camp, and to the forest hut in one direction only.
        level.Join(hangar, pier);
        level.Join(camp, pier, land: false, water: true);
        level.Join(pier, hut, oneWay: true);
    }

    private static void Airfield(Site field)
    {
        // The marks lie 4 cm above the asphalt, since two surfaces at the same height would
        // flicker. They need no room, as Build has already taken the strip.
        for (var z = -130; z <= 130; z += 10)
            field.PutAtHeight("runway-mark", runway + 0.04f, 0, z, room: 0);
        // Ten marks side by side, from x -9 to 9, form each of two bars at either end, beyond the
        // centre line that stops at 130.
        foreach (var z in new[] { -150f, -140, 140, 150 })
            for (var x = -9; x <= 9; x += 2)
                field.PutAtHeight("runway-mark", runway + 0.04f, x, z, room: 0);
        for (var z = -150; z <= 150; z += 10)
            field.PutAtHeight("runway-lamps", runway, 0, z, room: 0);
        // Must be the same spot that Build levelled for the apron, or the hangars would stand on
        // the slope beside it.
        var apron = field.At(48, 20);
        apron.Pave(Cover.Concrete, 62, 70, 2).At(-30, 4).Pave(Cover.Concrete, 14, 14, 2);
        apron.Build("hangar", 14, 16, 90, 25, 23).Build("hangar", 14, -16, 90, 25, 23);
        apron.Build("control-tower", -20, -28, 90, 6, 6).Build("house-hut", -24, 30, 90, 5, 4).Build("house-warehouse", 6, 44, 180, 19, 13, Cover.Concrete);
        // The radar belongs over the control tower at (-20, -28). Its height is not counted from
        // the ground, hence 5.2 + 10.5 = 15.7.
        apron.Put("windsock", -29, 38).Put("supply-crate", -9, 3.5f, 70).Put("generator", -22, -22, 30, room: 1.2f).PutAtHeight("radar", runway + 10.5f, -19.6f, -28.6f);
        apron.At(-22, 14).Nest();
        apron.Put("container", -10, -6, 15, room: 3).Put("container", -8, 8, 80, room: 3).Put("barrel-red", -14, 20).Put("barrel-red", -13.2f, 20.6f).Put("barrel-red", -13.6f, 19.2f).Put("crate-large", -12, 0).Put("crate", -10.4f, 1.2f, 30).Put("barrier", -20, -14, 90).Put("barrier", -18, 24, 80).Put("crate-large", -6, 26).Put("sandbags", -26, 4, 90).Put("sandbags", -24, -10, 80).Put("lamp", -28, 18, 90).Put("lamp", -28, -18, 90).Put("water-tower", 24, -38, room: 3);
        field.At(34, -62).Helipad();
        // Whoever crosses the runway finds only these sandbags and low walls on both sides for cover.
        for (var z = -140; z <= 140; z += 20)
            foreach (var side in new[] { -1, 1 })
                field.Put(z % 40 == 0 ? "sandbags" : "wall-low", side * 17, z + side * 5, 80 + z % 3 * 10, room: 1.6f);
        // Cover beside the runway, clear of the wings of planes that take off.
        foreach (var (x, z, yaw) in new[] { (-21f, -55f, 24f), (21, 55, 300), (-21, 105, 75) })
            field.At(x, z, yaw).Put("container", room: 3).Put("barrel", 1.8f, 1).Put("crate-large", -2.4f, -1.4f, 12);
    }

    private static void FactoryYard(Site site)
    {
        site.Pave(Cover.Concrete, 92, 70, 3).Build("factory", -14, 14, 0, 27, 19).Build("factory", 26, 12, 90, 27, 19).Put("chimney", 6, 30, room: 3).Put("chimney", -34, 24, room: 3).Put("water-tower", -41, 15, room: 3);
        site.Build("house-town", -32, -6, 90, 10.4f, 8.4f).Build("house-warehouse", 30, -24, 0, 19, 13).Build("house-hut", -16, -30, 0, 5, 4);
        site.At(-6, -26).ContainerYard(2, 3);
        // The stretches leave openings: x -24 to -12 in the south, -6 to 8 in the north, z 4 to 16
        // in the east and -4 to 8 in the west. Wall rounds the number of pieces, so 23 m at 4 m
        // each become 6 pieces that overlap a little.
        site.Wall("wall-high", 4, (-47, -36), (-24, -36)).Wall("wall-high", 4, (-12, -36), (47, -36)).Wall("wall-high", 4, (47, -28), (47, 4)).Wall("wall-high", 4, (47, 16), (47, 36), (8, 36)).Wall("wall-high", 4, (-6, 36), (-47, 36), (-47, 8)).Wall("wall-high", 4, (-47, -4), (-47, -28));
        // Between these goods, whoever drives in from the south finds a way through to the gate in the north.
        foreach (var (x, z, width, depth) in new[] { (-32f, -27f, 8f, 12f), (-21, -24, 22, 6), (-8, -13, 8, 20), (1, 4, 16, 12), (2, 22, 7, 36) })
            site.At(x, z).TakeBox(width, depth);
        // Both calls skip taken ground, so the boxes above must be taken first. Puddles follow the
        // goods so that none lies beneath them.
        site.Strew(34, 86, 62, Places.Yard).Puddles(18, 86, 62);
        site.Put("lamp", -20, -20, 0).Put("lamp-failing", 12, -14, 180).Put("lamp", 36, -8, 90).Put("supply-crate", 4, -10, 15).Put("generator", -24, 2, 90, room: 1.2f).Put("tower", 42, -32, 315, room: 3);
        // Stands before the southern opening and looks away from the yard. Four pieces turn by
        // -100, -33, 33 and 100 degrees, which leaves the view straight ahead open; five would put
        // one at 0.
        site.At(-18, -40, 180).Nest(pieces: 4);
    }

    private static void Crossroads(Site site)
    {
        site.Pave(Cover.Asphalt, 18, 18, 3).Build("house-warehouse", -20, 26, 130, 19, 13, Cover.Gravel).Build("house-ruin", -20, -18, 60, 10.4f, 8.4f, Cover.Earth);
        site.At(30, 22, 40).Home("house-cottage", Cover.Earth);
        site.At(22, -14, 120).Home("house-town-clay", Cover.Earth);
        site.At(36, 6, 80).Home("house-cottage-clay", Cover.Earth);
        site.Put("signpost", 1, 10).Put("barrier", 7, -9, 60).Put("container", -9, -6, 50, room: 3).Put("lamp", 13, 3, 200).Put("barrel-red", -12, 8).Put("barrel-red", -12.8f, 8.6f).Put("crate-large", 12, 8).Put("sandbags-bent", -2, 15).Put("sandbags-bent", -14, -4, 270).Put("wall-middle", 14, 5, 80).Put("wall-middle", 4, -14, 10);
        // Walls come after the houses because Wall leaves out pieces on taken ground, while Build
        // does not ask and would set a house right through a fence.
        site.Wall("wall-middle", 4, (10, 26), (26, 26), (28, 14)).Wall("wall-low", 4, (12, -24), (30, -24)).Wall("fence", 3, (-12, -28), (-30, -26), (-32, -12));
    }

    /// <summary>A bowl in the rock with ruins on its floor. Few ways lead in, and there is much to hide behind.</summary>
    private static void Quarry(Site site)
    {
        site.Pave(Cover.Gravel, 44, 42, 6).Build("house-ruin", -6, 12, 30, 10.4f, 8.4f).Build("house-hut", 12, -8, 280, 5, 4).Put("crane", 10, 12, 250, room: 4.5f).Put("tower", -20, -6, 240, room: 3).Put("container", -12, -4, 20, room: 3);
        for (var i = 0; i < 16; i++)
        {
            // Turning 67 degrees each time while the distance jumps between 9 and 22 m scatters
            // the rocks without chance: i = 3 gives 9 + 33 % 14 = 14 m at 201 degrees. Each rock
            // takes its ground, so later ones keep clear of it.
            var at = Site.Turned(new(0, 9 + i * 11 % 14), i * 67);
            if (site.Place(at.X, at.Y) is var place && site.Map.Land.IsFree(place.X, place.Y, 2))
                site.Put(i % 4 == 0 ? "rock-tall" : i % 3 == 0 ? "rock-round" : "rock-flat", at.X, at.Y, i * 40, scale: 0.9f + i % 3 * 0.2f, room: 2);
        }
        for (var i = 0; i < 12; i++)
        {
            // A ring 29 to 35 m out, from 20 to 306 degrees, clockwise from straight ahead. The
            // rest stays open to the north, where backRoad comes in. Elsewhere a cliff is dropped
            // if anything is taken within 6 m.
            var at = Site.Turned(new(0, 29 + i % 3 * 3), 20 + i * 26);
            if (site.Place(at.X, at.Y) is var place && site.Map.Land.IsFree(place.X, place.Y, 6))
                site.Put("rock-cliff", at.X, at.Y, i * 77, -0.6f, 1.2f + i % 3 * 0.2f, room: 4);
        }
    }

    private static void WoodCamp(Site site)
    {
        // This site is not among those levelled before the roads, so it flattens its own ground,
        // at the height its middle has by now.
        site.Level(26, 24, 12).Pave(Cover.Forest, 24, 22, 6).Put("tent", -7, 5, 20, room: 3).Put("tent", -9, -5, 350, room: 3).Put("tower", 9, 8, 200, room: 3).Put("wood-pile", 3, -8, 20, room: 1.3f).Put("wood-pile", 7, -5, 70, room: 1.3f).Put("crate", -3, 7).Put("crate-large", -1.4f, 8.4f, 20).Put("rock-round", -2, -12, room: 1.5f).Put("rock-flat", 12, -2, room: 2).Put("sandbags", -13, 2, 90).Put("sandbags-bent", -5, 14);
        site.At(10, -8, 140).Nest(pieces: 4);
    }

    private static void LakePier(Site site)
    {
        // A beach in the south. Without it the shortest way from the road would lead through deep water.
        site.At(5, -24).Level(20, 24, 6, 0.8f);
        // Levelled after the beach, so that where the two overlap the yard wins and is flat at
        // 1.2, the height of the pier's deck below. People can then walk onto it without a step.
        site.Level(22, 26, 10, 1.2f).Build("house-cottage-ochre", 8, 14, 250, 9.4f, 6.4f, Cover.Earth).Build("house-hut", 4, -12, 270, 5, 4).Put("fishing-boat", -8, -16, 30, 0.7f, room: 3).Put("crate", -2, 6).Put("barrel", -2.8f, 7).Put("wood-pile", 6, 4, 80, room: 1.3f).Put("wall-low", 9, -4, 10).Put("wall-middle", 9, 4, 350).Put("rock-round", -6, 14, room: 1.5f).Put("sandbags", 4, 22, 80).Put("lamp", -6, 3, 270);
        for (var i = 0; i < 7; i++)
            site.PutAtHeight("pier", 1.2f, -12 - i * 8, 0, 90);
        site.PutAtHeight("barrel-afloat", 0.1f, -36, 6).PutAtHeight("barrel-afloat", 0.1f, -49, -7, 30).PutAtHeight("barrel-afloat", 0.1f, -31, -9, 60).PutAtHeight("buoy", 0, -78, 10).PutAtHeight("buoy", 0, -74, -24).PutAtHeight("gulls", 10, -40);
        site.Put("campfire", 1, 10, room: 1.5f).Put("supply-crate", -1, -6, 30);
        site.PutAtHeight("pier", 1.2f, -58, 5.8f).PutAtHeight("fishing-boat", 0.1f, -42, -4.4f, 90, room: 2).PutAtHeight("crate", 1.2f, -46, 1);
    }

    private static void Vehicles(LevelMap level)
    {
        // These are map coordinates. Both planes stand on the runway and face south along it: 184
        // is the field's yaw of 4 plus 180. They have to be moved by hand if the field is turned.
        foreach (var (type, x, z, yaw) in new[]
        {
            (Jeep, -140f, -270f, 90f), (JeepMachineGun, -140, -264.3f, 90), (VehicleSpawner.VehicleSpawnType.Tank, -139, -255.5f, 90), (Quad, -148, -276, 60), (TransportHelicopter, -146, -248, 90),
            (Jeep, 132.6f, 82, 0), (JeepMachineGun, 132.6f, 89, 0), (VehicleSpawner.VehicleSpawnType.Tank, 141, 111, 190), (Quad, 195, 94, 200), (TransportHelicopter, 205, 59, 230),
            (AttackPlane, -119.2f, 25.4f, 184), (BomberPlane, -130.3f, 49.5f, 184), (AttackHelicopter, -85, 48, 270), (Apc, 46, -60, 120), (Quad, 113.5f, -213.5f, 30), (Jeep, 243, -64, 270), (Rhib, -266, 84, 270), (Quad, 24, 250, 180),
        })
            level.AddVehicle(type, x, z, yaw);
        level.AddTurret(AntiAir, -104, 14, 0);
        level.AddTurret(AntiTank, 55, -59, 220);
        level.AddTurret(AntiAir, 191, 73, 0);
        level.AddTurret(MachineGun, 248.6f, -61.5f, 260);
    }

    private static void Grow(LevelMap level)
    {
        var land = level.Land;
        // Trees thin out from a steepness of 0.6 and are gone at 1, where the cliffs and rocks
        // below take over.
        level.Woods((x, z) => Woods(x, z) * (1 - Relief.Step(0.6f, 1, land.SteepnessAt(x, z, 3))), "tree-birch", "tree-oak", "tree-pine", "tree-oak", "tree-maple");
        level.Groves((x, z) => land.SteepnessAt(x, z) < 0.5f, "tree-oak", "tree-birch", "tree-maple", "tree-oak", "tree-birch");
        level.Sow(11, 1, (x, z) => 0.2f + Woods(x, z) * 0.35f, "bush-round", "bush-wide", "bush-fern", "bush-fern", "bush-juniper");
        level.Sow(34, 4, (x, z) => 0.4f * Relief.Step(0.45f, 0.7f, land.SteepnessAt(x, z)), "rock-cliff");
        level.Sow(17, 1.8f, (x, z) => 0.08f + 0.7f * Relief.Step(0.4f, 0.8f, land.SteepnessAt(x, z)), "rock-round", "rock-flat", "rock-tall", "rock-small");
        level.Sow(6, 0.5f, (x, z) => land.HeightAt(x, z) < 1.6f && x < -200 ? 0.45f : 0, "reed");
    }

    /// <summary>
    /// Woods fill the north, the south from about x = 0 eastwards and, more thinly, the east. Far
    /// north the sum without waves is 0.8 - 0.25 = 0.55, above 0.4, so the density is the full
    /// 0.95. In the middle of the valley it is -0.25, and trees appear only where the waves exceed
    /// 0.375.
    /// </summary>
    private static float Woods(float x, float z) =>
        0.95f * Relief.Step(0.05f, 0.4f, Relief.Waves(x / 75, z / 75, 2, 41) * 0.8f + MathF.Max(Relief.Step(150, 260, z), Relief.Step(-140, -230, z) * Relief.Step(0, 60, x)) * 0.8f + Relief.Step(210, 320, x) * 0.4f - 0.25f);

    private static float Rise(float x, float z)
    {
        // Roughly the metres from the water's edge, negative in the lake. The waves make the shore
        // wind, and the last term pushes it west by up to 60 m at both ends.
        var shore = x + 232 + 24 * Relief.Waves(z / 110, 0.3f, 2) + 60 * Relief.Step(210, 420, MathF.Abs(z));
        // The bed sinks quickly at first and then levels out: 45 m from the shore it is at about
        // -6.3, and it never reaches below -10.
        if (shore < 0)
            return -10 * (1 - MathF.Exp(shore / 45));
        var walls = MathF.Max(Relief.Step(270, 470, MathF.Abs(z)), Relief.Step(285, 470, x)) * Relief.Step(20, 150, shore);
        walls *= 1 - 0.78f * MathF.Exp(-MathF.Pow((x + 128 - 0.07f * z) / 62, 4));      // a pass at each end, for planes that rise from the runway
        var slopes = 14 * Relief.Step(-40, 260, x) + 16 * Relief.Step(170, 300, z) + 12 * Relief.Step(-150, -280, z) * Relief.Step(-60, 80, x);
        return 5.5f * (1 - MathF.Exp(-shore / 45)) + slopes * (1 + 0.25f * Relief.Waves(x / 60, z / 60, 3, 14)) + 2.4f * Relief.Waves(x / 50, z / 50, 3) * Relief.Step(20, 100, shore)
            + walls * (78 + 44 * Relief.Waves(x / 80, z / 80, 4, 8));
    }
}
