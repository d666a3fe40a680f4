/*
 * Checks that the beams of the Beacons mutator stay tied to their points when all points share one
 * name.
 */
namespace Game.Tests;

public sealed class BeaconsTests : ModeStage
{
    [Fact]
    public void Each_beam_follows_its_own_point_even_if_the_points_have_no_names()
    {
        Begin<PointMatch>(GameModeType.PointMatch, 2, 0, 1, -1);
        foreach (var point in points)
            point.shortName = "Capture Point";
        ModManager.instance.loadedMutators.Find(static mutator => mutator.mutatorPrefab is { IsAlive: true, Name: "Beacons" })!.isEnabled = true;
        ModManager.SpawnAllEnabledMutatorPrefabs();
        Play(0.1f);
        // No frame runs before the colours are compared, so the beam must change within this call.
        points[0].SetOwner(-1, initialOwner: false);
        var beams = Scenes.FindAll<LineRenderer>();
        Assert.Equal(beams[2].StartColor, beams[0].StartColor);
        Assert.NotEqual(beams[2].StartColor, beams[1].StartColor);
    }
}
