using Game;

namespace Forge.Levels;

/// <summary>
/// A level while it is built: its landscape and all that stands on it. Things are put at the height of the ground only at the very end.
/// </summary>
public sealed partial class LevelMap(string name, string biome, int seed)
{
    /// <summary>
    /// Height of the sea above the lowest possible ground, in metres. The style of the landscape must have the same value.
    /// </summary>
    public const float Sea = 40;
    private const float heightRange = 300;

    public readonly Landscape Land = new(1024, Covers.Count);
    public readonly Dice Dice = new(seed);
    /// <summary>Height of the water above the lowest possible ground, in metres; below 0 where there is none.</summary>
    public float Water = Sea;
    /// <summary>The camera that draws the level's map: its height in metres, and its view in degrees.</summary>
    public (float Height, float Angle) Above = (399, 2 * MathF.Atan(340 / (399 - Sea)) * Maths.RadiansToDegrees);
    public readonly List<Way> Roads = [];
    private readonly List<(string Asset, Vector3 Place, Vector3 Angles, float Scale, bool OnGround)> things = [];
    private readonly List<CapturePointDataV1> points = [];
    private readonly MapDescriptorDataV1 map = new() { version = MapDescriptorDataV1.CURRENT_VERSION, name = name };

    /// <summary>A place to build on: x to its right, z ahead of it.</summary>
    public Site At(float x, float z, float yaw = 0) => new(this, new(x, z), yaw);

    /// <param name="lift">Metres above the ground, or above the sea for things that do not stand on ground.</param>
    internal void Put(string asset, Vector2 place, Vector3 angles, float lift, float scale, bool onGround) =>
        things.Add((asset, new(place.X, lift, place.Y), angles, scale, onGround));

    /// <summary>Adds a point that sides fight for. Men come to life in two rings around it, on free and level ground.</summary>
    public int AddPoint(string name, string shortName, SpawnPoint.Team owner, float x, float z, float range = 18, float reach = 60)
    {
        var point = new CapturePointDataV1
        {
            name = name, shortName = shortName, owner = owner.ToString(), captureRange = range, protectRange = reach, captureCeiling = 20, captureFloor = 6,
            transform = Pose(x, z, 0),
        };
        points.Add(point);
        Land.Take(x, z, 5);
        return points.Count - 1;
    }

    public void Join(int a, int b, bool land = true, bool water = false, bool oneWay = false) =>
        map.neighbours.Add(new() { capturePointA = a, capturePointB = b, landConnection = land, waterConnection = water, oneWay = oneWay });

    public void AddVehicle(VehicleSpawner.VehicleSpawnType type, float x, float z, float yaw, float time = 20)
    {
        map.vehicleSpawners.Add(new() { name = type.ToString(), vehicle = type.ToString(), transform = Pose(x, z, yaw), spawnTime = time, spawnHeight = 0.6f });
        Land.Take(x, z, 5);
    }

    public void AddTurret(TurretSpawner.TurretSpawnType type, float x, float z, float yaw)
    {
        map.turretSpawners.Add(new() { name = type.ToString(), turret = type.ToString(), transform = Pose(x, z, yaw) });
        Land.Take(x, z, 1.5f);
    }

    /// <summary>
    /// Adds a beach for boats. It reaches from this place out to sea until a hull has water below it, over the whole width of the zone.
    /// </summary>
    /// <param name="yaw">Direction towards the land, in degrees.</param>
    public void AddLanding(float x, float z, float yaw)
    {
        var place = new Vector2(x, z);
        while (IsShallow(-4.5f) || IsShallow(0) || IsShallow(4.5f))
            place -= Site.Turned(new(0, 0.5f), yaw);
        Put("landing", place, new(0, yaw, 0), 0, 1, onGround: false);

        bool IsShallow(float aside)
        {
            var point = place + Site.Turned(new(aside, 0), yaw);
            return Land.HeightAt(point.X, point.Y) > -1.4f;
        }
    }

    public void View(float x, float height, float z, float pitch, float yaw) => map.sceneryCamera.transform = new(new(x, height + Sea, z), new(pitch, yaw, 0));

    /// <summary>Keeps paths out of a box; width, height and depth are in metres.</summary>
    public void Avoid(string name, float x, float z, float yaw, Vector3 size, PathfindingBox.Type? only = null) => map.avoidanceBoxes.Add(new()
    {
        name = name, transform = new(new(x, Land.HeightAt(x, z) + Sea, z), new(0, yaw, 0), size), penalty = 100, unwalkable = true,
        applyToAllTypes = only is null, type = (only ?? PathfindingBox.Type.Infantry).ToString(),
    });

    /// <summary>Sets sun and air by day and by night.</summary>
    /// <param name="haze">Share of the light that each metre of air takes.</param>
    public void Light(float sunHeight, float sunFrom, string sun, string fog, float haze = 0.0016f)
    {
        map.timeOfDay = new()
        {
            sunlight = Tone(sun), moonlight = Tone("#8fb0ff"), sunlightPitch = sunHeight, sunlightDirection = sunFrom, moonlightPitch = 42, moonlightDirection = sunFrom + 150,
            daySkyLight = Tone("#83a0d2"), dayEquatorLight = Tone("#928f8a"), dayGroundLight = Tone("#7d7053"), dayFogLight = Tone(fog), dayFogDensity = haze,
            nightSkyLight = Tone("#2b4584"), nightEquatorLight = Tone("#25386a"), nightGroundLight = Tone("#182038"), nightFogLight = Tone("#2e4f82"), nightFogDensity = haze * 1.4f,
            serializedVersion = 1,
        };
        map.atmosphereData = new()
        {
            colorGradingPreset = (int)LevelColorGrading.Preset.Default, serializedVersion = 1,
            day = new() { exposure = 1.3f, thickness = 1, sunSize = 0.04f, tint = Tone("#808080"), ground = Tone("#5e594f") },
            night = new() { exposure = 0.25f, thickness = 0.5f, sunSize = 0.03f, tint = Tone("#5a6c99"), ground = Tone("#10131c") },
        };

        static ColorDataV1 Tone(string color) => Color.TryParse(color, out var value) ? new(value) : throw new FormatException(color);
    }

    public MapDescriptorDataV1 Finish()
    {
        foreach (var (asset, place, turned, scale, onGround) in things)
        {
            // Lifted things stand on something else, and plants come with their own depth: neither is fitted to the slope.
            var (angles, sunk) = onGround && place.Y == 0 ? Footing.Lay(Land, asset, new(place.X, place.Z), turned, scale) : (turned, 0);
            map.prefabs.Add(new()
            {
                name = asset, prefab = new(Assets.Id(asset)),
                transform = new(place + new Vector3(0, Sea - sunk + (onGround ? Land.HeightAt(place.X, place.Z) : 0), 0), angles, new(scale)),
            });
        }
        foreach (var point in points)
        {
            AddSpawnPoints(point, SpawnPointDataV1.Type.Normal, 100, 1, 13, apart: 2);
            AddSpawnPoints(point, SpawnPointDataV1.Type.Contested, 8, point.captureRange + 12, point.captureRange + 28);
            Ground(point.transform);
            foreach (var place in point.spawnPoints)
                Ground(place.transform);
        }
        foreach (var pose in map.vehicleSpawners.Select(spawner => spawner.transform).Concat(map.turretSpawners.Select(spawner => spawner.transform)))
            Ground(pose);
        map.capturePoints.AddRange(points);
        map.minimapCamera = new() { position = new() { position = new(0, Above.Height, 0) }, fieldOfView = Above.Angle };
        map.worldData = new() { waterLevel = Water, serializedVersion = 1 };
        map.coverPoints = new() { data = Assets.NoCoverPoints };
        WriteGround();
        return map;

        // Boats lie on the water.
        void Ground(PositionRotationDataV1 pose) => pose.position.Y = MathF.Max(Land.HeightAt(pose.position.X, pose.position.Z), 0) + Sea;
    }

    private static PositionRotationDataV1 Pose(float x, float z, float yaw) => new(new(x, 0, z), new(0, yaw, 0));

    private void AddSpawnPoints(CapturePointDataV1 point, SpawnPointDataV1.Type type, int count, float from, float to, float apart = 0)
    {
        var center = new Vector2(point.transform.position.X, point.transform.position.Z);
        var dice = new Dice(point.name.Length * 31 + (int)type);
        var taken = new List<Vector2>();
        for (int i = 0, tries = 0; i < count && tries < 4000; tries++)
        {
            var yaw = dice.Range(0f, 360f);
            var place = Site.Turned(new(0, dice.Range(from, to)), yaw) + center;
            if (Land.HeightAt(place.X, place.Y) < 0.4f || Land.SteepnessAt(place.X, place.Y) > 0.6f || !Land.IsFree(place.X, place.Y, 0.7f) && (apart > 0 || tries < 1500)
                || apart > 0 && (taken.Exists(other => Vector2.Distance(other, place) < apart) || MathF.Abs(Land.HeightAt(place.X, place.Y) - Land.HeightAt(center.X, center.Y)) > 1.5f))
                continue;
            taken.Add(place);
            point.spawnPoints.Add(new() { name = $"{type} {++i}", type = type.ToString(), transform = Pose(place.X, place.Y, yaw + 180) });
        }
    }

    private void WriteGround()
    {
        var heights = new double[Land.Samples, Land.Samples];
        for (var x = 0; x < Land.Samples; x++)
            for (var z = 0; z < Land.Samples; z++)
                heights[x, z] = Math.Clamp((Land.Heights[z * Land.Samples + x] + Sea) / heightRange, 0, 1);
        map.terrain = new()
        {
            size = Land.Size, waterLevel = Sea, biome = new(Assets.Id(biome)), heightmap = new(heights),
            alphamap = new() { resolution = Land.Size },
        };
        var weights = new double[Land.Size, Land.Size, Covers.Count];
        foreach (var cover in Enum.GetValues<Cover>())
        {
            var id = Assets.Id(cover.ToString().ToLowerInvariant());
            // Materials get the same id each time, so that the map file stays the same.
            map.materials.Add(new() { guid = $"cover-{(int)cover}", name = cover.ToString(), albedoTexture = new(id), normalTexture = new() });
            map.terrain.alphamap.layers.Add(new() { material = $"cover-{(int)cover}" });
            var from = Land.CoverOf((int)cover);
            for (var x = 0; x < Land.Size; x++)
                for (var z = 0; z < Land.Size; z++)
                    // Sixteenths take little room in the file and are finer than anyone sees.
                    weights[x, z, (int)cover] = MathF.Round(from[z * Land.Size + x] * 16) / 16;
        }
        map.terrain.alphamap.data = GridText.Encode(weights);
    }
}
