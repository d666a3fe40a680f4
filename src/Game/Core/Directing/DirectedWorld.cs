namespace Game;

/// <summary>Lets a script leave its marks on a level.</summary>
internal static class DirectedWorld
{
    /// <summary>Has somebody shut his eyes for a moment.</summary>
    [Directed("blink")]
    private static void Blink(string name) =>
        (Scenes.FindObject(name) is { IsAlive: true } found && found.GetInChildren<Eyes>() is { IsAlive: true } eyes ? eyes : throw new ArgumentException($"nobody called {name} has eyes")).Blink();

    /// <summary>A mark where a look from a point meets the scenery.</summary>
    [Directed("mark")]
    private static void Mark(string kind, float size, float x, float y, float z, float yaw, float pitch)
    {
        var way = Vector3.Transform(Vector3.UnitZ, Maths.FromAngles(pitch, yaw, 0));
        if (!Physics.Raycast(new Vector3(x, y, z), way, out var hit, 100, DecalManager.SCENERY_MASK))
            throw new InvalidOperationException("there is no scenery that way");
        DecalManager.AddDecal(hit.Point, hit.Normal, size, Enum.Parse<DecalManager.DecalType>(kind, ignoreCase: true));
    }
}
