/*
 * Gives each test an engine reset to its start, a temporary content folder and a list of what was
 * logged. xUnit makes a new instance for each test, so neither files nor errors pass from one to
 * the next.
 */
namespace Engine.Tests;

/// <summary>A fresh game with a content folder of its own and an ear on the log.</summary>
public abstract class ContentFixture : IDisposable
{
    protected readonly string Folder = Directory.CreateTempSubdirectory("content").FullName;
    protected readonly List<string> Errors = [];

    protected ContentFixture()
    {
        Statics.ResetAll();
        Engine.Content.AddFolder(Folder);
        Log.Written += (level, text) =>
        {
            // Warnings count as well, so a test that expects no errors also fails on these.
            if (level >= LogLevel.Warning)
                Errors.Add(text);
        };
    }

    protected void Write(string path, string text)
    {
        var file = Path.Combine(Folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    protected Template Read(string xml, string path = "probe.xml")
    {
        Write(path, xml);
        var template = Engine.Content.Load<Template>(path);
        Assert.True(template is not null, string.Join("\n", Errors));
        return template;
    }

    public void Dispose()
    {
        Statics.ResetAll();
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
    }
}
