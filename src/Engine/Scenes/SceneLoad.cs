using System.Xml.Linq;

namespace Engine;

/// <summary>Whether a new scene takes the place of all others or is added to them.</summary>
public enum LoadMode { Single, Additive }

/// <summary>
/// A scene that is being loaded. Its objects are built while the old scene still runs, and come to life together when all are there.
/// Routines wait for it with <c>Wait.Until(() => load.IsDone)</c>.
/// </summary>
public sealed class SceneLoad
{
    /// <summary>
    /// How many steps are done in one frame; a step makes one object or sets the fields of one component. After a step that had to read a
    /// file, the rest waits for the next frame.
    /// </summary>
    private const int stepsInFrame = 100;

    private readonly IEnumerator<int> steps;
    private int done, all = 1;

    internal SceneLoad(Scene scene, string file, Func<Scene, LoadMode> mode, bool atOnce)
    {
        (Scene, ChooseMode, AtOnce) = (scene, mode, atOnce);
        steps = Build(file);
    }

    /// <summary>How much of the scene is built, 0 to 1.</summary>
    public float Progress => IsDone ? 1 : Math.Min((float)done / all, 0.99f);
    public bool IsDone { get; internal set; }
    /// <summary>Whether the load has ended because the file cannot be read. The game then stays in the old scene.</summary>
    public bool HasFailed { get; private set; }
    public Scene Scene { get; }

    internal Func<Scene, LoadMode> ChooseMode { get; }
    internal bool AtOnce { get; }

    /// <summary>Goes on building; true when nothing is left to build.</summary>
    internal bool Advance(bool toTheEnd)
    {
        var files = Content.FilesRead;
        try
        {
            for (var step = 0; toTheEnd || step < stepsInFrame && (Clock.IsRepeatable || files == Content.FilesRead); step++, done++)
                if (!steps.MoveNext())
                    return true;
            return false;
        }
        catch (Exception failure)
        {
            Log.Failure($"Scene {Scene}", failure);
            Scene.Unload();
            return HasFailed = true;
        }
    }

    private IEnumerator<int> Build(string file)
    {
        XElement? content = null;
        try
        {
            content = TemplateReader.Open(file);
            if (content.Name != "scene")
                throw new ContentException($"a scene begins with <scene>, not <{content.Name}>", content);
        }
        catch (Exception mistake) when (mistake is ContentException or IOException)
        {
            Log.Error($"{file}({(mistake as ContentException)?.Line}): {mistake.Message}");
            HasFailed = true;
            yield break;
        }
        all = content.Descendants().Count(element => element.Name == "object" || char.IsUpper(element.Name.LocalName[0]));
        var reader = new TemplateReader(file, Scene, forgiving: true);
        foreach (var element in content.Elements())
        {
            reader.AddRoot(element, "Object");
            yield return 0;
        }
        foreach (var _ in reader.FieldSteps())
            yield return 0;
    }
}
