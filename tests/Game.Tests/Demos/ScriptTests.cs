/*
 * Writes each small script to a temporary file, plays it with the Director and checks the exit
 * code and the complaint among the errors.
 */
namespace Game.Tests;

/// <summary>A script that cannot be carried out, or whose expectations do not hold, fails and says where and why.</summary>
public class ScriptTests
{
    [Theory]
    [InlineData("run 0.1\nexpect time > 0.05", null)]
    [InlineData("# nothing\n\nexpect time > 5", "script.demo:3: expect time > 5: it is 0")]
    [InlineData("expect weather = rain", "the state has no weather")]
    [InlineData("dance", "there is no such line")]
    [InlineData("run", "it wants seconds")]
    [InlineData("run far", "\"far\" is no seconds")]
    [InlineData("until peace 0.2", "it did not happen in 0.2 s")]
    [InlineData("scene nowhere", "there is no such scene")]
    [InlineData("click Start", "the screen shows no Start")]
    [InlineData("hold Fly 1", "there is no such action")]
    public async Task It_ends_as_it_should(string script, string? complaint)
    {
        var file = Path.Combine(Directory.CreateTempSubdirectory("script-").FullName, "script.demo");
        await File.WriteAllTextAsync(file, script);
        var run = await DemoRun.Start(file, default);
        Assert.Equal(complaint is null ? 0 : 1, run.ExitCode);
        // Without a complaint this looks for an empty text, which always succeeds, so the exit
        // code alone decides.
        Assert.Contains(complaint ?? "", run.Errors);
    }
}
