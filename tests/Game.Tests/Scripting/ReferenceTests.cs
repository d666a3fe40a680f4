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
        Assert.Contains("- `velocity: Vector3` Metres in a second.\n", page);
        Assert.DoesNotContain("<c>", page);
    }
}
