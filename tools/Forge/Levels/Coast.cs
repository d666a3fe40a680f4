/*
 * Builds one map out of numbers and formulas, from the bare ground to the last reed. Build does
 * the work on a single LevelMap in a fixed order: Rise gives the raw heights, beds are carved,
 * sites and roads are laid, then the private methods furnish the places and Grow adds plants and
 * rocks. The methods for single places get a Site and count metres from its middle, while
 * AddPoints, Vehicles and the formulas use map coordinates. The shore curve and the strip from
 * lookout to square feed the formulas for heights, woods and plants alike, so moving one of them
 * changes all of these.
 */
using Game;
using static Game.SpawnPoint.Team;
using static Game.TurretSpawner.TurretSpawnType;
using static Game.VehicleSpawner.VehicleSpawnType;

namespace Forge.Levels;

/// <summary>
/// The coast. Sea in the south; a creek runs from the harbour inland and divides the land, two bridges cross it. The village lies in the
/// middle, the hill with the mast above it looks into every street. Blue comes from the camp in the west, Red from the eastern docks.
/// </summary>
public static class Coast
{
    /// <summary>
    /// Each point is an x and the z of the waterline there. Rise, Woods, the fields and the reeds
    /// take z - shore.At(x) as metres inland, which is negative at sea.
    /// </summary>
    private static readonly Curve shore = Curve.Through(new(-512, -215), new(-400, -200), new(-300, -178), new(-235, -150), new(-180, -172), new(-120, -150), new(-50, -128),
        new(20, -112), new(95, -108), new(150, -118), new(205, -165), new(265, -218), new(320, -200), new(400, -175), new(512, -190));
    /// <summary>
    /// The creek ends at (176, 80), where the brook begins, so the two beds join. Whoever moves
    /// that point must move it in both.
    /// </summary>
    private static readonly Way creek = new((152, -150), (158, -90), (148, -30), (160, 30), (176, 80)), brook = new((176, 80), (166, 135), (150, 190), (170, 250), (150, 340));
    /// <summary>
    /// Heights above the sea: the first serves the harbour's ground, wall and jetties together, the
    /// second the bridge over the creek.
    /// </summary>
    private const float quay = 1.9f, road = 5.4f;
    /// <summary>The first battle begins at the lookout by the mast; it is fought for the village square.</summary>
    private static readonly Vector2 lookout = new(-101, 124), square = new(24, 22);

    public static LevelMap Build()
    {
        var level = new LevelMap("Coast", "coast", 11);
        var land = level.Land;
        // The old height is ignored here, so this has to stay the first change to the land; later
        // steps start from the heights they find.
        land.Shape(0, 0, land.Half, (x, z, _) => Rise(x, z));
        Rain.Fall(land, 90_000, 3);
        // Carve lowers the ground by its last number, but not below -1.9. With 5 the brook follows
        // the slope of the land; with 30 the creek gets a level bed at -1.9 wherever the ground
        // was lower than 28.1.
        land.Carve(brook, 2, 14, 5);
        land.Carve(creek, 5.5f, 11, 30);
        level.PaintNature(Woods);

        // The order counts: level ground first, then the roads that lead to it, then what stands beside them.
        var camp = level.At(-262, 40, 0);
        camp.Level(74, 64, 16);
        level.At(62, -92).Level(112, 42, 9, quay);
        level.At(264, -140).Level(60, 56, 16, 3.2f);
        level.At(-110, 132).Level(30, 30, 22);
        level.At(22, 20).Level(36, 34, 20);
        // Reads the heights of the hill top and the square, so both must be level by now.
        OpenView(land);
        var coastRoad = level.Road(6, Cover.Asphalt, (-222, 30), (-170, -14), (-110, -52), (-40, -52), (30, -50), (95, -40), (137, -30));
        var eastRoad = level.Road(6, Cover.Asphalt, (159, -30), (192, 2), (232, -36), (256, -84), (262, -124));
        var mainStreet = level.Road(5, Cover.Gravel, (12, -48), (8, -14), (22, 20), (38, 62), (44, 112), (70, 168), (74, 186));
        var lane = level.Road(3.6f, Cover.Gravel, (22, 20), (-12, 26), (-48, 14), (-58, -48));
        var northRoad = level.Road(4.5f, Cover.Earth, (-236, 72), (-196, 140), (-150, 205), (-60, 226), (10, 208), (70, 190), (120, 152), (160, 118));
        var farRoad = level.Road(4.5f, Cover.Earth, (176, 112), (214, 84), (200, 40), (192, 2));
        var track = level.Road(4, Cover.Earth, (-48, 14), (-62, 62), (-44, 106), (-70, 146), (-98, 138));
        var beachRoad = level.Road(4, Cover.Earth, (-152, -26), (-172, -84), (-176, -139));
        level.Road(6, Cover.Asphalt, (62, -46), (62, -74));
        // Sites and roads may have raised the beds again, so both are dug once more, narrower.
        // Creek bed that still lies at -1.9 stays as it is. At the bridge this cut reaches 4 + 4 =
        // 8 m from the middle, x 140 to 156, and so spares the road ends at 137 and 159.
        land.Carve(creek, 4, 4, 30);
        land.Carve(brook, 1.5f, 3, 1.5f);
        level.At(148, -30, 90).Bridge(road, approach: 13);
        // The height is read on the west bank, 10 m from the bridge's middle and beside the end of
        // the north road. It must be read after the roads are laid, or bridge and road would not
        // meet.
        level.At(168, 115, 111).Bridge(land.HeightAt(158, 118), "bridge-wood", 6.6f, 9.4f);

        var points = AddPoints(level);
        Vehicles(level);
        level.At(46, -41.5f, 180).Put("shelter", room: 2.5f);
        level.At(-96, -44.5f, 180).Put("shelter", room: 2.5f);
        Harbour(level.At(62, -92));
        Village(level, mainStreet, lane);
        camp.Camp();
        RadioHill(level.At(-110, 132));
        BridgeRoad(level.At(196, 16));
        level.At(76, 200, 20).Hut();
        Docks(level.At(264, -140));
        FishingPier(level.At(-176, -150));
        Farm(level);
        level.At(-218, -22, 30).Helipad();
        Links(level, points);
        foreach (var (x, z) in new[] { (-206f, -150f), (128, -100), (304, -190) })
            level.AddLanding(x, z, 0);

        // Nothing stands where cars turn out of the camp's gate and up the hill.
        level.At(-224, 78).TakeBox(9, 9);
        // Ten metres at both ends of each road stay without cover, which keeps junctions and
        // bridge heads open.
        foreach (var way in new[] { eastRoad, farRoad, northRoad, track, beachRoad })
            level.CoverAlong(way, 10, way.Length - 10, Places.Roadside);
        level.CoverAlong(coastRoad, 12, 150, Places.Roadside);
        // A poplar every 13 m on both sides, 4.5 m from the edge of the 6 m road. The "is var"
        // parts match in any case and just name values; IsFree alone decides, so the buildings and
        // the box at the gate must have taken their ground before. The sizes go round in threes:
        // metres 14, 27 and 40 leave 2, 0 and 1, which gives 1.06, 0.9 and 0.98.
        for (var metres = 14f; metres < coastRoad.Length - 30; metres += 13)
            foreach (var side in new[] { -7.5f, 7.5f })
                if (coastRoad.At(metres) is var (place, yaw) && place + Site.Turned(new(side, 0), yaw) is var tree && land.IsFree(tree.X, tree.Y, 1))
                    level.At(tree.X, tree.Y).Put("tree-poplar", yaw: metres * 7, scale: 0.9f + metres % 3 * 0.08f);
        // Fields keep 34 m from the waterline and off woods and slopes. Steepness is measured over
        // 4 m to each side, so that a small bump does not rule a place out.
        level.Fields(46, (x, z) => x is > -300 and < 300 && z < 240 && z - shore.At(x) > 34 && Woods(x, z) < 0.2f && land.SteepnessAt(x, z, 4) < 0.3f);
        Grow(level);
        level.View(-196, 40, -196, 9, 42);
        level.Light(36, 318, "#ffeecb", "#a6c1d9");
        return level;
    }

    /// <summary>
    /// Returns the numbers of the points in the order of this list. Links takes them apart by
    /// position, so a point that is added or moved here must be added or moved there too.
    /// </summary>
    private static int[] AddPoints(LevelMap level) =>
    [
        // A player who has not chosen a place begins at the first one of his side in this list.
        level.AddPoint("Radio hill", "4号集合点", Blue, -106, 128), level.AddPoint("Western camp", "11号基地", Blue, -262, 40, 24),
        level.AddPoint("Fishing pier", "4号码头", Blue, -176, -146, reach: 66), level.AddPoint("Village", "1号指挥所", Neutral, 28, 30, 20),
        level.AddPoint("Harbour", "10号码头", Red, 62, -92, 22), level.AddPoint("Bridge road", "2号公路区", Red, 204, 6),
        level.AddPoint("Forest hut", "6号森林小屋", Neutral, 76, 200), level.AddPoint("Eastern docks", "9号码头", Red, 264, -138, 24, reach: 86),
    ];

    private static void Links(LevelMap level, int[] p)
    {
        var (mast, camp, pier, village, harbour, bridge, hut, docks) = (p[0], p[1], p[2], p[3], p[4], p[5], p[6], p[7]);
        // These are joined with the default settings. The docks appear in one pair alone, so by
        // land they are reached over the bridge road.
        foreach (var (a, b) in new[] { (camp, pier), (camp, mast), (pier, village), (mast, village), (mast, hut), (village, harbour), (village, bridge), (village, hut), (harbour, bridge), (hut, bridge), (bridge, docks) })
            level.Join(a, b);
        level.Join(pier, harbour, water: true);
        // Boats can go this way but nobody on foot or wheels, unlike the line above, which leaves
        // the land way on.
        level.Join(harbour, docks, land: false, water: true);
        level.Join(camp, hut, oneWay: true);
    }

    private static void Harbour(Site site)
    {
        // The basin is dug last, so that the wall stands on a hard edge.
        site.At(0, -38).Level(118, 26, 2.5f, -5);
        site.Pave(Cover.Concrete, 112, 42, 3);
        // Fourteen pieces 8 m apart make 112 m, the width of the paved ground. They stand at a
        // fixed height, because the ground under them falls away into the basin.
        for (var x = -52; x <= 52; x += 8)
            site.PutAtHeight("quay", quay, x, -22.5f, 270, room: 1.2f);
        site.Build("house-warehouse", -34, 8, 0, 19, 13).Build("house-warehouse", 36, 9, 180, 19, 13).Build("house-hut", 14, 14, 170, 5, 4);
        site.Put("crane", -16, -14, 180, room: 4.5f).Put("crane", 30, -14, 170, room: 4.5f);
        site.At(-52, -13).ContainerYard(2, 3);
        // The third container is lifted 2.56 m and set at 1.5, between those at 0 and 3.2. As
        // containers are 2.5 m wide, it rests on both.
        site.At(44, -14).Put("container", room: 3).Put("container", 3.2f, 1, room: 3).Put("container", 1.5f, 0.5f, 4, 2.56f).Put("crate-large", -3, 3);
        site.Strew(26, 100, 30, Places.Yard).Puddles(22, 100, 34);
        // Two jetties, at x -18 and 22, each of four pieces 8 m apart. The boats below lie about 5
        // m beside them.
        foreach (var x in new[] { -4f, 4 })
            for (var i = 0; i < 4; i++)
                site.PutAtHeight("pier", quay, x * 5 + 2, -28 - i * 8);
        site.PutAtHeight("fishing-boat", 0.1f, -23, -36, 175, room: 2).PutAtHeight("fishing-boat", 0.1f, 27.5f, -44, 5, room: 2).PutAtHeight("fishing-boat", 0.05f, 44, -29, 94, room: 2);
        // The lamps stand at -48, -28, -8, 12, 32 and 52. The failing one is found by its exact
        // place, so another start or step may leave none.
        for (var x = -48; x <= 52; x += 20)
            site.Put(x == 12 ? "lamp-failing" : "lamp", x, -19, 0);
        foreach (var (x, z) in new[] { (-11f, -27f), (8, -31), (14, -40), (-38, -28), (-31, -47), (36, -35) })
            site.PutAtHeight("barrel-afloat", 0.1f, x, z, x * 31);
        site.PutAtHeight("buoy", 0, -48, -62).PutAtHeight("buoy", 0, 22, -74).PutAtHeight("gulls", 12, 0, -40);
        site.Put("supply-crate", 22, 3, 20);
    }

    private static void Village(LevelMap level, Way mainStreet, Way lane)
    {
        // Within this method the name means this Site and hides the field, which OpenView and
        // Aside still use. Its turn of 18 degrees carries over to what is put through it.
        var square = level.At(24, 22, 18);
        square.Pave(Cover.Gravel, 26, 24, 3).Put("well", 4, 3, room: 1.6f).Put("signpost", 10, 9.5f).Put("lamp-failing", 9, -8, 200).Put("lamp", -9, 9, 20).Put("supply-crate", 8.5f, 1.5f, 60).Put("sandbags-bent", 2, -8, 180).Put("crate", 7, 6).Put("barrel", 7.8f, 7).Put("wall-middle", -8, 2).Put("wall-low", 8, -2, 90);
        square.Build("church", -24, 14, 80, 9, 18, Cover.Grass).Build("house-ruin", 18, -14, 290, 10.4f, 8.4f, Cover.Earth);
        square.At(20, 4, 90).Home("house-town-sky", Cover.Gravel);
        square.At(14, 27).Home("house-town-rose", Cover.Gravel);
        level.Street(mainStreet, 14, 130);
        level.Street(lane, 22, 96);
        // No cables cross the square: they would hang before the well from every side.
        level.Cables(mainStreet, 6, 50, 3.9f);
        // The square lies about 71 m along the main street, so the gap from 50 to 92 leaves some
        // 21 m free on both sides of it.
        level.Cables(mainStreet, 92, 158, 3.9f);
        level.Cables(lane, 8, 96, 3.9f);
        level.CoverAlong(mainStreet, 5, 150, "wall-middle", "crate", "barrel", "sandbags", "wood-pile", "barrier", "wall-low", "hay");
        level.CoverAlong(lane, 5, 100, "wall-middle", "crate", "wood-pile", "wall-low", "hay");
        // The first number is the street's width in Build plus 0.6: 5.6 for 5 and 4.2 for 3.6.
        // Change them together.
        level.Kerb(mainStreet, 5.6f, 6, 150);
        level.Kerb(lane, 4.2f, 6, 100);
        square.Puddles(6, 24, 22);
    }

    private static void RadioHill(Site site)
    {
        site.Pave(Cover.Gravel, 22, 22, 5).Put("radio-mast", -4, 3, room: 2).Build("house-hut", 8, 6, 200, 5, 4).Put("container", -10, -4, 20, room: 3).Put("barrel-red", 3, 8).Put("crate", 4.2f, 8.6f).Put("crate-large", -7, 9).Put("generator", 3, -3.5f, 40, room: 1.2f).Put("supply-crate", 4.5f, 1, 110);
        // The lookout is at (9, -8) as counted from this site, close to both nests. Tall things
        // put on this side would stand in the view to the village.
        site.At(2, -11, 170).Nest();
        site.At(12, -2, 95).Nest(pieces: 4);
        site.Wall("fence-wire", 3, (-14, -10), (-14, 12), (-2, 14)).Put("rock-tall", -12, -13, room: 2).Put("rock-round", 10, 13, room: 1.5f).Put("rock-flat", -2, 17, room: 2);
    }

    private static void BridgeRoad(Site site)
    {
        // This ground is levelled here and not in Build, so the rule of ground first and things
        // after it must hold within this chain.
        site.Level(30, 26, 12).Pave(Cover.Gravel, 26, 22, 4).Build("house-warehouse", 20, 16, 250, 19, 13, Cover.Gravel).Put("tower", -12, 10, 200, room: 3).Put("container", -5, 12, room: 3).Put("container", -9, -7, 10, room: 3)
            .Put("barrier", -14, -4, 20).Put("barrier", -15, -8, 10).Put("barrier", 9, -8, 80).Put("barrel", 6, 3).Put("barrel", 6.7f, 3.6f).Put("crate-large", 9, -3).Put("crate", 10.4f, -2).Put("lamp", -3, 4).Put("sandbags", -5, 5, 60);
        site.At(-13, -1, 255).Nest();
    }

    private static void Docks(Site site)
    {
        site.Pave(Cover.Concrete, 46, 42, 5).Build("house-warehouse", -14, 16, 180, 19, 13).Build("house-hut", 18, 18, 200, 5, 4);
        site.At(6, -18).ContainerYard(2, 3);
        site.Put("tower", 24, -22, 300, room: 3).Put("tower", -26, 22, 120, room: 3).Put("tent", 22, 2, 90, room: 3).Put("tent", 22, 9, 90, room: 3).Put("lamp", -4, 4).Put("lamp-failing", 1, -9).Put("supply-crate", 17, 13).Put("campfire", 17.5f, -3, room: 1.5f).Put("crate-large", -8, -4).Put("barrel", -6.6f, -3.4f).Put("barrier", -22, 4, 10).Put("barrier", -22, -2, 350).Put("sandbags-bent", -24, 10, 270).Put("sandbags-bent", 4, 26, 0);
        site.At(-4, -52).Level(12, 12, 12, 4).Put("lighthouse", yaw: 150, room: 4).Put("rock-flat", 8, -5, room: 2).Put("rock-cliff", -10, -6, 40, -2.8f, room: 4).Put("rock-round", 7, 5, room: 1.6f);
        // Each piece moves on by (6.9, 4.1), which is 8 m in a direction of about 59.3 degrees,
        // and so fits the turn of 59.5. Change step and angle together.
        for (var i = 0; i < 5; i++)
            site.PutAtHeight("pier", 1.3f, -34.5f - i * 6.9f, -42 - i * 4.1f, 59.5f);
        site.PutAtHeight("fishing-boat", 0.1f, -50, -46, 240, room: 2).PutAtHeight("barrel-afloat", 0.1f, -44, -41).PutAtHeight("barrel-afloat", 0.1f, -57, -62, 80).PutAtHeight("buoy", 0, -84, -88).PutAtHeight("gulls", 14, -8, -60);
    }

    private static void FishingPier(Site site)
    {
        site.Build("house-hut", -12, 8, 100, 5, 4).Build("house-cottage", 14, 12, 200, 9.4f, 6.4f, Cover.Earth).Build("house-hut", 10, -4, 250, 5, 4);
        site.Put("fishing-boat", -16, -8, 60, 0.75f, room: 3).Put("crate", -4, 4).Put("crate", -4.8f, 5.3f, 30).Put("barrel", -5, 2).Put("wood-pile", 4, 8, 20, room: 1.2f).Put("wall-low", -8, 14, 80).Put("wall-middle", 22, 8, 100).Put("sandbags", 4, -8, 10).Put("rock-round", -8, -12, room: 1.4f).Put("rock-flat", 16, -10, room: 2).Put("hay", 20, 2, room: 1.2f);
        for (var i = 0; i < 7; i++)
            site.PutAtHeight("pier", 1.3f, 0, -14 - i * 8);
        // The first piece lies across the end of the pier. The crate and the barrel have the
        // pier's own height of 1.3 and stand on its planks; boats and drifting barrels are set
        // just above the sea.
        site.PutAtHeight("pier", 1.3f, 5.8f, -60, 90).PutAtHeight("fishing-boat", 0.1f, -4.2f, -48, 180, room: 2).PutAtHeight("crate", 1.3f, 0.9f, -52).PutAtHeight("barrel", 1.3f, -1.1f, -38);
        site.PutAtHeight("barrel-afloat", 0.1f, 5, -33).PutAtHeight("barrel-afloat", 0.1f, 9, -47, 40).PutAtHeight("barrel-afloat", 0.1f, -9, -41, 70).PutAtHeight("buoy", 0, -14, -78).PutAtHeight("gulls", 10, 4, -30);
        site.Put("campfire", -3, 9, room: 1.5f);
    }

    /// <summary>Open fields between the camp and the village: bales, fences and the long view that a marksman waits for.</summary>
    private static void Farm(LevelMap level)
    {
        var farm = level.At(-118, -8, 24);
        // At gives a new site, so the second field is counted from there, while the variable still
        // means the farmyard.
        farm.Pave(Cover.Field, 62, 40, 2).At(-34, -60).Pave(Cover.Field, 44, 34, 2);
        farm.Put("wind-pump", 37, 25, room: 3).Build("house-cottage-ochre", 42, 12, 270, 9.4f, 6.4f, Cover.Earth).Build("house-warehouse", 46, -10, 90, 19, 13, Cover.Earth);
        // The remainders push the 24 bales out of their rows. They keep the sign of the number, so
        // the shift goes both ways: the bale of (-26, -14) lands at (-27.6, -16).
        for (var x = -26; x <= 26; x += 10)
            for (var z = -14; z <= 16; z += 10)
                farm.Put("hay", x + z % 4 * 0.8f, z + x % 3, x * 13 + z, room: 1.3f);
        farm.Wall("fence", 3, (-32, -21), (-6, -21)).Wall("fence", 3, (2, -21), (31, -21)).Wall("wall-low", 4, (-32, 21), (-4, 21)).Wall("wall-low", 4, (4, 21), (31, 21)).Wall("wall-middle", 4, (-33, -18), (-33, -4));
    }

    private static void Vehicles(LevelMap level)
    {
        // The first entry has f on all its numbers and so gives the array its type, to which the
        // whole numbers below convert. Without such an entry the compiler would find no common
        // type.
        foreach (var (type, x, z, yaw) in new[]
        {
            (Jeep, -238f, 28f, 90f), (JeepMachineGun, -238, 34, 90), (VehicleSpawner.VehicleSpawnType.Tank, -240, 46, 90), (Quad, -252, 20, 60), (TransportHelicopter, -241, 57, 90),
            (Jeep, 250, -151, 0), (JeepMachineGun, 256, -153, 0), (VehicleSpawner.VehicleSpawnType.Tank, 272, -124, 340), (Quad, 246, -133.2f, 300), (TransportHelicopter, 276, -146, 300),
            // At the front each side has the same vehicles: a quad and an armed boat. Carriers start from the bases: a single one near the
            // village would decide who keeps it.
            (Apc, -256, 60, 45), (Apc, 244, -158, 0), (Quad, -89, 135, 100), (Quad, 206, 22, 200), (AttackBoat, -150, -200, 180), (AttackBoat, 47.5f, -132, 180),
            (Rhib, -164.5f, -208, 180), (Rhib, 80, -128, 180), (Rhib, 216, -206, 240), (Jeep, 35, 14, 200), (Quad, 73, 196, 200),
        })
            level.AddVehicle(type, x, z, yaw);
        level.AddTurret(AntiTank, 30, 30, 90);
        level.AddTurret(AntiAir, -270, 60, 0);
        level.AddTurret(AntiAir, 280, -130, 0);
        level.AddTurret(MachineGun, 62, -100, 180);
        level.AddTurret(AntiAir, -121.5f, 122.5f, 0);
    }

    private static void Grow(LevelMap level)
    {
        var land = level.Land;
        // Trees thin out from a steepness of 0.6 and end at 1.
        level.Woods((x, z) => Woods(x, z) * (1 - Relief.Step(0.6f, 1, land.SteepnessAt(x, z, 3))), "tree-oak", "tree-birch", "tree-pine");
        level.Groves((x, z) => land.HeightAt(x, z) > 3 && land.SteepnessAt(x, z) < 0.5f && Aside(x, z) > 0, "tree-oak", "tree-birch", "tree-oak", "tree-oak", "tree-maple", "tree-birch");
        level.Sow(11, 1, (x, z) => land.HeightAt(x, z) > 2.2f && Aside(x, z) > 0 ? 0.22f + Woods(x, z) * 0.3f : 0, "bush-round", "bush-wide", "bush-juniper", "bush-fern");
        // Cliffs begin at a steepness of 0.45. The smaller rocks below have a share of 0.08 on
        // flat ground, rising to 0.78 on slopes of 0.8.
        level.Sow(34, 4, (x, z) => 0.4f * Relief.Step(0.45f, 0.7f, land.SteepnessAt(x, z)), "rock-cliff");
        level.Sow(17, 1.8f, (x, z) => 0.08f + 0.7f * Relief.Step(0.4f, 0.8f, land.SteepnessAt(x, z)), "rock-round", "rock-flat", "rock-tall", "rock-small");
        // Reeds grow along the creek; on the open beach single stalks would only be dark specks.
        level.Sow(6, 0.5f, (x, z) => land.HeightAt(x, z) < 1.5f && x is > 120 and < 200 && z - shore.At(x) > 30 ? 0.5f : 0, "reed");
    }

    /// <summary>
    /// Density of the woods, 0 to 0.95. South of z 90 the waves must pass 0.32 before a tree grows;
    /// from z 240 on, 0.75 is added and a wave of 0 gives full woods. The factors after it keep 60
    /// m along the shore and the open strip bare.
    /// </summary>
    private static float Woods(float x, float z) => 0.95f * Relief.Step(0.02f, 0.4f, Relief.Waves(x / 80, z / 80, 2, 77) + Relief.Step(90, 240, z) * 0.75f - 0.3f) * Relief.Step(60, 110, z - shore.At(x)) * Relief.Step(0, 4, Aside(x, z));

    /// <summary>Lowers the hill before the lookout, so that whoever stands there sees the village at his feet.</summary>
    private static void OpenView(Landscape land)
    {
        const float eye = 1.3f, roofs = 3;
        // Both heights are read before Shape begins, because it overwrites the samples as it goes.
        var (from, to) = (land.HeightAt(lookout.X, lookout.Y) + eye, land.HeightAt(square.X, square.Y) + roofs);
        // Ground above the sight line comes down to it and lower ground stays. With a line from 51
        // to 9, ground of 35 halfway sinks to 30. The cut fades out over 16 m beside the strip.
        land.Shape(0, 0, land.Half, (x, z, old) => old + MathF.Min(0, Maths.Lerp(from, to, Along(x, z)) - old) * (1 - Relief.Step(0, 16, Aside(x, z))));
    }

    /// <summary>How far a place lies on the way from the lookout (0) to the village (1).</summary>
    private static float Along(float x, float z) => Vector2.Dot(new Vector2(x, z) - lookout, square - lookout) / (square - lookout).LengthSquared();

    /// <summary>
    /// Metres from a place to the open strip between the lookout and the village, which becomes broader towards the village.
    /// </summary>
    private static float Aside(float x, float z)
    {
        // The clamp makes places behind either end count from that end. Half of the strip's width
        // is 6 m at the lookout, 23 m halfway and 40 m at the village.
        var along = Math.Clamp(Along(x, z), 0, 1);
        return MathF.Max(0, Vector2.Distance(new(x, z), Vector2.Lerp(lookout, square, along)) - 6 - 34 * along);
    }

    private static float Rise(float x, float z)
    {
        var inland = z - shore.At(x);
        // The sea floor nears -13 and is at -8.2 some 55 m out. The roughness fades in over 30 m,
        // so sea and land both meet the waterline at 0.
        if (inland < 0)
            return -13 * (1 - MathF.Exp(inland / 55)) + Relief.At(x / 30, z / 30) * 0.4f * Relief.Step(0, 30, -inland);
        var height = 6.5f * (1 - MathF.Exp(-inland / 55)) + Relief.Step(20, 120, inland) * (2.2f * Relief.Waves(x / 60, z / 60, 3) + 1.5f);
        // In turn the hill under the mast, the one by the forest hut and a low one in the east.
        height += Hill(x + 112, z - 138, 150, 46) + Hill(x - 60, z - 235, 150, 17) + Hill(x - 262, z - 110, 130, 14);
        // A rim of mountains closes the map in the north, west and east. At the sides it starts 30
        // m inland, so that the coast runs on flat to the border.
        var edge = MathF.Max(Relief.Step(270, 470, z), MathF.Max(Relief.Step(310, 480, -x), Relief.Step(325, 480, x)) * Relief.Step(30, 160, inland));
        return height + edge * (62 + 40 * Relief.Waves(x / 75, z / 75, 4, 21));
    }

    /// <summary>Height of a hill with a broad top and uneven flanks.</summary>
    private static float Hill(float x, float z, float radius, float height)
    {
        // The waves stretch or shrink the distance, which makes the foot uneven. Without them a
        // radius of 150 gives full height up to 15 m and nothing from 150 m on.
        var away = new Vector2(x, z).Length() / radius * (1 + 0.22f * Relief.Waves(x / 45, z / 45, 2, 31));
        return height * (1 - Relief.Step(0.1f, 1, away));
    }
}
