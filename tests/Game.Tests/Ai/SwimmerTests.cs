namespace Game.Tests;

/// <summary>An island in the sea, with a bay for boats before it.</summary>
public sealed class SwimmerTests : DrivingGround
{
    private static readonly Vector3 inland = new(0, 3.5f, 75), nowhere = new(0, 3.5f, 500);

    public SwimmerTests()
    {
        new SceneObject("Bay").Add(new PathfindingBox { type = PathfindingBox.Type.Boat, cellSize = 0.5f }).Transform.SetPlace(new Vector3(0, 0, -65), Quaternion.Identity);
        Scenes.FindAll<PathfindingBox>().First().Transform.LocalScale = new Vector3(40, 20, 20);
        var sea = new SceneObject("Sea");
        sea.Transform.Position = new Vector3(0, 3, 0);
        sea.Add<WaterLevel>();
        Block(new Vector3(0, 1, 20), new Vector3(160, 5, 120));
        Scan();
    }

    private static AiActorController Swimmer()
    {
        var man = Mind(Soldier(0, -65, height: 2));
        Play(1);
        Assert.True(man.actor.IsSwimming());
        return man;
    }

    /// <summary>No way led to where he was sent, neither over land nor over water. Boats find none to his next goal either.</summary>
    [Fact]
    public void Whoever_finds_no_way_over_the_water_looks_for_one_over_land_again()
    {
        var man = Swimmer();
        foreach (var goal in new[] { nowhere, nowhere, inland })
        {
            man.Goto(goal);
            Play(0.5f);
        }
        Assert.True(man.HasPath());
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(0.5f, true)]        // hills: he would swim on below them
    public void Nobody_comes_back_from_the_sea_behind_the_hills_at_the_edge_of_the_land(float height, bool isLost)
    {
        var land = new TerrainData(33) { Size = new Vector3(500, 100, 500) };
        var heights = new float[33, 33];
        for (var i = 0; i < heights.Length; i++)
            heights[i / 33, i % 33] = height;
        land.SetHeights(0, 0, heights);
        new SceneObject("Land").Add(new Terrain { Data = land }).Transform.Position = new Vector3(300, 0, 0);
        var man = Swimmer();
        man.Goto(inland);
        Play(0.5f);
        Assert.Equal(isLost, man.actor.dead);
    }
}
