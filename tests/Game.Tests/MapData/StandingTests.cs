/*
 * Checks that things placed by the level builders touch the ground. For each kind of thing the
 * lowest points of its model are found once; then they are moved to where the level puts each copy
 * and compared with the height of the land below. Only gaps are faults: a thing may be sunk into a
 * slope as deep as it likes.
 */
using Forge.Levels;

namespace Game.Tests;

/// <summary>What lies about on the game's own land lies on the ground, on slopes too.</summary>
public sealed class StandingTests : FreshGame
{
    /// <summary>
    /// Names of prefabs in the levels and of files under models/ alike; a thing that is not listed
    /// here is not tested.
    /// </summary>
    private static readonly string[] lying = ["wall-low", "wall-middle", "wall-high", "fence", "sandbags", "sandbags-bent", "barrier", "hay", "wood-pile", "washing", "cafe-table", "shelter", "well", "rock-round", "rock-flat", "bush-round", "bush-wide"];

    [Theory]
    [InlineData("coast")]
    [InlineData("valley")]
    [InlineData("ridge")]
    public void Nothing_hangs_in_the_air(string name)
    {
        const float seen = 0.35f;
        Content.AddGameFolders();
        var level = name switch { "coast" => Coast.Build(), "valley" => Valley.Build(), _ => Ridge.Build() };
        var feet = lying.ToDictionary(thing => thing, thing => FeetOf(Content.Load<Model>("models/" + thing)!));
        var faults = new List<string>();
        foreach (var thing in level.Finish().prefabs.Where(thing => feet.ContainsKey(thing.name)))
            foreach (var foot in feet[thing.name])
            {
                // Scale, then turn, then shift, so that each foot lands where it is in the level,
                // also for things that are tilted.
                var at = thing.transform.position + Vector3.Transform(foot * thing.transform.scale, Maths.FromAngles(thing.transform.rotation));
                // The land's heights count from the sea, so the sea is taken off first. A foot 0.5
                // above the land is a fault, one 0.2 above it or 2 below it is not.
                if (at.Y - LevelMap.Sea - level.Land.HeightAt(at.X, at.Z) is var gap and > seen)
                    faults.Add($"{thing.name} at {thing.transform.position}: {gap:0.00} m");
            }
        // Several feet of one thing often give the same text, which is shown once.
        Assert.True(faults.Count == 0, string.Join("\n", faults.Distinct()));
    }

    /// <summary>The points on which it stands.</summary>
    private static Vector3[] FeetOf(Model model)
    {
        const float thickness = 0.1f;
        // Leaves out colliders and coarser levels of detail, as only what is seen up close can be
        // seen to hang.
        var points = model.Nodes.Index().Where(node => node.Item is { Mesh: not null, Detail: 0 } && !node.Item.Name.StartsWith("collider"))
            .SelectMany(node => node.Item.Mesh!.Positions.Select(point => Vector3.Transform(point, model.PlaceOf(node.Index)))).ToArray();
        var lowest = points.Min(point => point.Y);
        // Points up to 0.1 above the lowest count as feet, so legs of slightly different length
        // are all tested.
        return [.. points.Where(point => point.Y < lowest + thickness).Distinct()];
    }
}
