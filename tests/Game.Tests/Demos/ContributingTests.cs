using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Game.Tests;

/// <summary>The examples of CONTRIBUTING.md do what the page promises: their templates are laid over the game's content, and the Director plays the lines below them.</summary>
[Trait("Category", "Demo")]
public sealed partial class ContributingTests
{
    private static readonly string home = Path.GetDirectoryName(DemoRun.Folder)!;
    private static readonly string page = File.ReadAllText(Path.Combine(home, "CONTRIBUTING.md"));

    /// <summary>Parts of an example that are written in C# are not there before the next build; something like them stands in.</summary>
    [Theory]
    [InlineData("A weapon", "rifle-watch", "rifle")]
    [InlineData("An option", "ShowClock", "AutoReload")]
    [InlineData("A vehicle")]
    [InlineData("A place of the campaign", "campaign-windmill", "campaign-quarry")]
    [InlineData("A mission")]
    [InlineData("A place in a level")]
    [InlineData("A kind of land", "Moor", "Highlands")]
    public async Task Its_example_works(string title, string unbuilt = "-", string like = "-")
    {
        var recipe = page.Split("\n## ").Single(part => part.StartsWith(title + "\n", StringComparison.Ordinal)).Replace(unbuilt, like, StringComparison.Ordinal);
        var folder = DemoFolder();
        foreach (Match example in Templates().Matches(recipe))
            Lay(example.Groups["file"].Value, example.Groups["entry"].Value, XElement.Parse(example.Groups["text"].Value), folder);
        var script = Path.Combine(folder, "recipe.demo");
        await File.WriteAllLinesAsync(script, [.. LinesOf(recipe), "expect errors = 0", "expect exceptions = 0"]);
        var run = await DemoRun.Start(script, default);
        Directory.Delete(folder, recursive: true);
        Assert.True(run.ExitCode == 0, run.Errors + run.Output);
    }

    /// <summary>A folder like demos/, with the scenes that lie there.</summary>
    private static string DemoFolder()
    {
        var folder = Directory.CreateTempSubdirectory("recipe-").FullName;
        foreach (var file in Directory.GetFiles(DemoRun.Folder, "*.xml", SearchOption.AllDirectories))
            File.Copy(file, PlaceIn(folder, Path.GetRelativePath(DemoRun.Folder, file)));
        return folder;
    }

    private static string PlaceIn(string folder, string file)
    {
        var place = Path.Combine(folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(place)!);
        return place;
    }

    private static IEnumerable<string> LinesOf(string recipe)
    {
        var lines = Line("**See it:** ", recipe);
        return Code().Matches((lines.StartsWith("from the menu", StringComparison.Ordinal) ? Line("\"From the menu\" stands for ", page) : "") + lines).Select(code => code.Groups[1].Value);
    }

    /// <summary>The rest of the line after these words.</summary>
    private static string Line(string words, string text) => text[(text.IndexOf(words, StringComparison.Ordinal) + words.Length)..].Split('\n')[0];

    /// <summary>Into a file of its own, or below an entry of one that is there.</summary>
    private static void Lay(string file, string entry, XElement example, string folder)
    {
        var old = Path.Combine(home, "content", file);
        Assert.Equal(entry.Length > 0, File.Exists(old));
        var content = example;
        if (entry.Length > 0)
        {
            content = XElement.Load(old);
            content.Descendants().First(other => (string?)(other.Attribute("name") ?? other.Attribute("key")) == entry).AddAfterSelf(example);
        }
        content.Save(PlaceIn(folder, file));
    }

    [GeneratedRegex("<!-- content/(?<file>[^ ,]+)(, below \"(?<entry>[^\"]+)\")? -->\n(?<text>.*?)```", RegexOptions.Singleline)]
    private static partial Regex Templates();

    [GeneratedRegex("`([^`]+)`")]
    private static partial Regex Code();
}
