/*
 * Runs a SimpleClipPlayer over the stick figure, from its start on being added, through the end of
 * a clip, to a new start when its object is switched off and on.
 */
namespace Engine.Tests;

public sealed class SimpleClipPlayerTests : ContentFixture
{
    [Fact]
    public void Plays_once_and_again_with_each_activation()
    {
        StickFigure.Write(Path.Combine(Folder, "walker.glb"));
        var model = Content.Load<Model>("walker.glb")!;
        var body = new SceneObject("Body");
        model.CreateObjects(body);
        var foot = body.Transform.Find("LeftFoot")!;
        var player = body.Add(new SimpleClipPlayer { Model = model, Clip = "wave" });
        Assert.True(player.IsPlaying);
        for (var i = 0; i < 70; i++)
            Loop.Frame(1 / 60.0);
        Assert.False(player.IsPlaying);

        body.SetActive(false);
        body.SetActive(true);
        Assert.True(player.IsPlaying);
        Assert.True(player.Play("walk-ahead"));
        // Play has already put the foot at the clip's first pose, Z = 1; half a second at 2 m/s
        // then brings it to 0, hence -1.
        var start = foot.LocalPosition.Z;
        for (var i = 0; i < 30; i++)
            Loop.Frame(1 / 60.0);
        Assert.Equal(-1, foot.LocalPosition.Z - start, 0.05f);
        Assert.False(player.Play("fly"));
        Assert.Single(Errors);
    }
}
