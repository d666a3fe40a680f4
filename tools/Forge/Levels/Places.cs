using Forge.Scenery;
using static Game.TurretSpawner.TurretSpawnType;

namespace Forge.Levels;

/// <summary>Places that more than one level has, or that need some room to describe.</summary>
public static class Places
{
    public static readonly string[] Roadside = ["rock-round", "hay", "wall-low", "rock-flat", "wood-pile", "rock-round", "sandbags"];
    public static readonly string[] Yard = ["crate", "crate-large", "barrel", "sandbags", "barrier", "wall-middle", "container"];
    private static readonly string[] homes =
    [
        "house-cottage", "house-cottage-clay", "house-town-rose", "house-cottage-ochre", "house-ruin", "house-town-sky",
        "house-cottage-clay", "house-cottage", "house-town-clay", "house-cottage-ochre", "house-ruin", "house-town",
    ];

    /// <summary>Houses on both sides of a street, each with a garden behind a wall that has a gap.</summary>
    public static void Street(this LevelMap map, Way street, float from, float to, float aside = 10.5f)
    {
        var number = 0;
        for (var metres = from; metres < to; metres += 15.5f)
            foreach (var side in new[] { 1, -1 })
            {
                var (place, yaw) = street.At(metres + (side > 0 ? 0 : 5));
                var lot = place + Site.Turned(new(side * aside, 0), yaw);
                var home = homes[number++ % homes.Length];
                if (!map.Land.IsFree(lot.X, lot.Y, 5.5f) || map.Land.SteepnessAt(lot.X, lot.Y, 6) > 0.35f)
                    continue;
                var site = map.At(lot.X, lot.Y, yaw + 90 * side);
                site.Home(home, Cover.Earth);
                site.Wall(number % 2 == 0 ? "wall-middle" : "fence", number % 2 == 0 ? 4 : 3, (-7.2f, 5.5f), (-7.2f, 15), (4, 15));
                site.Put(map.Dice.Pick(["wood-pile", "barrel", "crate", "bush-round"]), 3, 7.5f);
                var (corner, fill) = (site.Place(-3.5f, 11), map.Dice.Pick(["hay", "tree-maple", "tree-oak", "well", "crate-large"]));
                if (map.Land.IsFree(corner.X, corner.Y, 2.4f))      // the garden may end at another house, and no tree may grow into that
                    site.Put(fill, -3.5f, 11, room: 1.5f);
                if (home != "house-ruin" && number % 3 != 0 && site.Place(-1.5f, 8) is var yard && map.Land.IsFree(yard.X, yard.Y, 1.6f))
                    site.Put("washing", -1.5f, 8, 4, room: 2);
            }
    }

    /// <summary>A house where people live. Before a shop or a tavern there are seats.</summary>
    public static void Home(this Site site, string house, Cover yard)
    {
        var isCottage = house.StartsWith("house-cottage", StringComparison.Ordinal);
        site.Build(house, 0, 0, 0, isCottage ? 9.4f : 10.4f, isCottage ? 6.4f : 8.4f, yard);
        if (house.StartsWith("house-town", StringComparison.Ordinal))
        {
            site.At(-2.9f, -5.9f).Level(2.4f, 1.2f, soft: 1.2f, site.Map.Land.HeightAt(site.Center.X, site.Center.Y));
            site.Put("cafe-table", -2.9f, -5.9f, room: 1.3f);
        }
    }

    /// <summary>Hangs cables from pole to pole along a street, wherever there is room beside it.</summary>
    public static void Cables(this LevelMap map, Way street, float from, float to, float aside)
    {
        Vector2? last = null;
        for (var metres = from; metres <= to; metres++)
        {
            var (middle, yaw) = street.At(metres);
            var sides = new[] { aside, -aside }.Select(way => middle + Site.Turned(new(way, 0), yaw)).Where(place => map.Land.IsFree(place.X, place.Y, 0.5f)).ToArray();
            if (sides.Length == 0)
                continue;
            map.At(sides[0].X, sides[0].Y, yaw).Put("cable-pole", room: 0.5f);
            if (last is { } before)
            {
                var (way, rise) = (sides[0] - before, map.Land.HeightAt(sides[0].X, sides[0].Y) - map.Land.HeightAt(before.X, before.Y));
                var angles = new Vector3(-MathF.Atan2(rise, way.Length()), MathF.Atan2(way.X, way.Y), 0) * Maths.RadiansToDegrees;
                map.Put("cables", before, angles, Doorsteps.PoleHeight, new Vector2(way.Length(), rise).Length() / Doorsteps.Span, onGround: true);
            }
            last = sides[0];
            metres += Doorsteps.Span - 1;
        }
    }

    /// <summary>A place for helicopters: level concrete with a lamp, and nothing around it that a rotor would touch.</summary>
    public static void Helipad(this Site site) => site.Level(14, 14, 8).Pave(Cover.Concrete, 11, 11, 0.8f).Put("lamp", -7, 7, 135, room: 1).TakeBox(18, 18);

    /// <summary>A base on level ground: tents, containers as a wall against fire, sandbags at the gates, room for a helicopter.</summary>
    public static void Camp(this Site site, float width = 74, float depth = 64)
    {
        site.Level(width, depth, 16).Pave(Cover.Earth, width - 10, depth - 10, 6).At(width / 2 - 16, depth / 2 - 15).Pave(Cover.Concrete, 18, 18).TakeBox(18, 18);
        for (var i = 0; i < 4; i++)
            site.Put("tent", -width / 2 + 11, -depth / 2 + 12 + i * 8, 90, room: 3.2f);
        site.Put("tower", width / 2 - 5, -depth / 2 + 6, 45, room: 3).Put("tower", -width / 2 + 5, depth / 2 - 6, 225, room: 3)
            .Put("container", -2, -depth / 2 + 5, 90, room: 3).Put("container", 6, -depth / 2 + 5, 90, room: 3).Put("container", 5, -depth / 2 + 8.5f, 84, room: 3)
            .Put("crate-large", -8, 8).Put("crate", -6.4f, 8.6f, 20).Put("crate", -7.6f, 6.4f, 50).Put("barrel", 12, -8).Put("barrel", 12.8f, -7.4f).Put("barrel-red", 12.2f, -6.7f).Put("lamp", 0, -11).Put("lamp-failing", -12, 14, 120)
            .Put("campfire", -width / 2 + 17, -depth / 2 + 16, room: 1.5f).Put("supply-crate", -10.5f, 5, 80).Put("generator", 4, 8, 90, room: 1.2f).Put("windsock", width / 2 - 6, depth / 2 - 4);
        site.Build("house-hut", 8, 8, 180, 5, 4).Puddles(9, width - 14, depth - 14);
        site.Wall("fence-wire", 3, (-8, -depth / 2), (-width / 2, -depth / 2), (-width / 2, depth / 2), (-6, depth / 2)).Wall("fence-wire", 3, (6, depth / 2), (width / 2, depth / 2), (width / 2, 8)).Wall("fence-wire", 3, (width / 2, -8), (width / 2, -depth / 2), (10, -depth / 2));
        site.Put("sandbags-bent", width / 2 + 2, 8, 90, room: 1.5f).Put("sandbags-bent", width / 2 + 2, -8, 90, room: 1.5f).Put("barrier", width / 2 + 6, 3, 80).Put("barrier", width / 2 + 6, -3, 100).Put("sandbags-bent", 0, depth / 2 + 4, 0, room: 1.5f);
    }

    /// <summary>A machine gun in a ring of sandbags with gaps.</summary>
    public static void Nest(this Site site, float radius = 4.5f, int pieces = 5)
    {
        for (var i = 0; i < pieces; i++)
        {
            var yaw = -100 + i * 200f / (pieces - 1);
            var at = Site.Turned(new(0, radius), yaw);
            site.Put("sandbags-bent", at.X, at.Y, yaw, room: 1);
        }
        var gun = site.Place(0, radius - 1.4f);
        site.Map.AddTurret(MachineGun, gun.X, gun.Y, site.Yaw);
    }

    /// <summary>Carries a road over a gap that is some twelve metres wide.</summary>
    /// <param name="approach">Metres of level road before the bridge, where the banks would let the road dip.</param>
    public static void Bridge(this Site site, float height, string asset = "bridge", float width = 10, float length = 16, float approach = 3)
    {
        foreach (var side in new[] { -1, 1 })
        {
            site.At(0, side * (length + 1 + approach) / 2).Level(9, approach, 7, height);
            // Low walls lead whoever comes round a bend onto the bridge: beside it he would fall into the gap.
            foreach (var aside in new[] { -1, 1 })
                site.Put("wall-low", aside * (width / 2 + 1), side * (length / 2 + 1.8f), aside * side * 30);
        }
        site.PutAtHeight(asset, height, room: 5);
    }

    /// <summary>Rows of containers and crates: corners everywhere, and a way up.</summary>
    public static void ContainerYard(this Site site, int rows, int columns)
    {
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                if ((row * 7 + column * 5) % 6 == 3)
                    continue;
                var (x, z) = (column * 7.5f + row % 2 * 2, row * 6.5f);
                site.Put("container", x, z, 90 + (row * 3 + column) % 3 - 1, room: 3);
                if ((row + column * 2) % 5 == 0)
                    site.Put("container", x, z, 92, lift: 2.56f, room: 3);
                else if ((row + column) % 3 == 0)
                    site.Put("crate-large", x + 4.2f, z + 1.6f, 12).Put("crate", x + 4.4f, z + 3, 30);
            }
    }

    public static void Hut(this Site site)
    {
        site.Level(24, 22, 10).Pave(Cover.Earth, 16, 14, 5);
        site.Build("house-hut", -5, 4, 160, 5, 4);
        site.Put("wood-pile", 3, 7, 10, room: 1.2f).Put("wood-pile", 5.5f, 6, 80, room: 1.2f).Put("wood-pile", -9, -4, 60, room: 1.2f).Put("hay", 8, -3, room: 1.2f).Put("rock-round", -13, 8, room: 1.4f).Put("rock-flat", 10, 4, room: 1.8f)
            .Put("well", 6, -8, room: 1.4f).Put("tent", -12, 3, 30, room: 3).Put("fence", -1, 9, 90).Put("fence", 2, 10, 90).Put("sandbags", 9, -9, 40);
    }
}
