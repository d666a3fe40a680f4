namespace Engine;

/// <summary>A text that content brings along: scripts, above all.</summary>
[Asset]
public sealed class TextAsset(string name, string text)
{
    /// <summary>That of the file, without folder and ending.</summary>
    public string Name => name;
    public string Text => text;
    /// <summary>The number of the pack that brought it; none for the game's own.</summary>
    public int? Bundle { get; } = Content.PackBeingRead?.Number;

    internal static TextAsset Read(string file) => new(Path.GetFileNameWithoutExtension(file), File.ReadAllText(file));
}
