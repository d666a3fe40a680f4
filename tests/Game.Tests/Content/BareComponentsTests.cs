/*
 * Adds each component kind that has a help text to an empty object, runs it briefly and collects
 * those that log more than one error or any exception.
 */
namespace Game.Tests;

/// <summary>What authors leave out costs them one line that names it, not an error in each frame.</summary>
public sealed class BareComponentsTests : LevelScene
{
    [Fact]
    public void Components_for_authors_bear_it_when_nothing_is_set()
    {
        var faults = new List<string>();
        foreach (var kind in ComponentKind.Names.Select(name => ComponentKind.Find(name)!).Where(kind => kind.Help is not null))
        {
            logged.Clear();
            var bare = new SceneObject(kind.Name);
            bare.Add(kind.Make());
            Play(0.1f);
            // Destroyed before the log is read, so errors from the removal count too.
            bare.DestroyNow();
            var errors = logged.Where(line => line.StartsWith("Error")).ToArray();
            if (errors.Length > 1 || errors.Any(error => error.Contains("Exception")))
                faults.Add($"{kind.Name}: {errors.Length} errors, first {errors[0]}");
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }
}
