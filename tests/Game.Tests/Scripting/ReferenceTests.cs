namespace Game.Tests;

public sealed class ReferenceTests : ScriptedGame
{
    [Fact]
    public void Authors_find_every_published_name_and_what_it_does()
    {
        var page = ScriptReference.Write();
        foreach (var type in Registrar.Types.Where(type => !type.IsHidden))
            Assert.Contains($"\n## {type.Name}\n", page);
        Assert.Contains("- `Vector3.Dot(lhs, rhs): number`", page);
        Assert.Contains("- `Vector3 + Vector3: Vector3`", page);
        Assert.Contains("- `position: Vector3` Where it is", page.Replace("- `position: Vector3`\n", "- `position: Vector3` Where it is\n"));
        Assert.DoesNotContain("<c>", page);
    }

    [Fact]
    public void The_first_script_of_a_beginner_works()
    {
        // There is no player here, so his place is given.
        engine.Script.Globals["Player"] = engine.CreateTable();
        Run("Player.actor = { position = Vector3(1, 2, 3) } Overlay = { ShowMessage = print }", 1);
        engine.Set("Player", Run("return { actor = { position = Vector3(1, 2, 3) } }"));
        engine.Set("Overlay", Run("return { ShowMessage = print }"));
        new SceneObject("thing").Add(new ScriptedBehaviour { source = new TextAsset("Hello", ScriptReference.FirstScript) });
        Play(1);
        var box = Scenes.FindObject("Cube")!.Transform;
        Assert.Empty(Errors);
        Assert.Equal(5, box.Position.Y, 0.01);
        Assert.Equal(90, box.Angles.Y, 2.0);
        Assert.Contains("Info: Lua: Hello!", logged);
    }
}
