namespace Game;

/// <summary>Lets a Director script change how a level looks.</summary>
internal static class DirectedWorld
{
    /// <summary>Makes somebody close his eyes for a moment.</summary>
    [Directed("blink")]
    private static void Blink(string name) =>
        (Scenes.FindObject(name) is { IsAlive: true } found && found.GetInChildren<Eyes>() is { IsAlive: true } eyes ? eyes : throw new ArgumentException($"nobody called {name} has eyes")).Blink();

    /// <summary>Lowers the level's sun as far as it can go without leaving it dark.</summary>
    [Directed("dusk")]
    private static void GoDown(float yaw)
    {
        if (TimeOfDay.instance is not { IsAlive: true } time || time.GetSunlight() is not { IsAlive: true } sun)
            throw new ArgumentException("there is no sun");
        sun.Transform.Angles = new Vector3(8, yaw, 0);
        sun.Color = new Color(1, 0.66f, 0.38f);
        time.SetCurrentAtmosphere(new()
        {
            sky = new(0.42f, 0.42f, 0.60f), equator = new(0.52f, 0.40f, 0.37f), ground = new(0.28f, 0.22f, 0.20f), fog = new(0.80f, 0.58f, 0.46f), fogDensity = 0.0018f,
        });
    }

    /// <summary>"put haunted/ghost 10 20": puts a copy of a template on the ground.</summary>
    [Directed("put")]
    private static void Put(string template, float x, float z, float yaw = 0) =>
        (Content.Load<Template>("prefabs/" + template) ?? throw new ArgumentException($"there is no template {template}")).Make()!.Transform
            .SetPlace(new(x, DirectedPlayer.GroundAt(x, z), z), Maths.FromAngles(0, yaw, 0));

    /// <summary>
    /// Puts a decal on the scenery, where a line from this point in this direction meets it: a bullet hole or blood, by its name in
    /// <see cref="DecalManager.DecalType"/>.
    /// </summary>
    [Directed("mark")]
    private static void Mark(string kind, float size, float x, float y, float z, float yaw, float pitch)
    {
        var way = Vector3.Transform(Vector3.UnitZ, Maths.FromAngles(pitch, yaw, 0));
        if (!Physics.Raycast(new Vector3(x, y, z), way, out var hit, 100, DecalManager.SCENERY_MASK))
            throw new InvalidOperationException("there is no scenery that way");
        DecalManager.AddDecal(hit.Point, hit.Normal, size, Enum.Parse<DecalManager.DecalType>(kind, ignoreCase: true));
    }
}
