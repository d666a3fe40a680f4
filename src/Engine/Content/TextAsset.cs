namespace Engine;

/// <summary>A text that is read from a content file: mostly a script.</summary>
[Asset]
public sealed class TextAsset(string name, string text)
{
    /// <summary>Name of the file, without folder and ending.</summary>
    public string Name => name;
    public string Text => text;
    /// <summary>Number of the pack that the text came with; null for the game's own.</summary>
    public int? Bundle { get; } = Content.PackBeingRead?.Number;

    /// <summary>
    /// Reads the file. In a pack's script, mistakes of grammar are reported now: it runs only when its object comes to life, perhaps late
    /// in a match.
    /// </summary>
    internal static TextAsset Read(string file)
    {
        var text = new TextAsset(Path.GetFileNameWithoutExtension(file), File.ReadAllText(file));
        if (text.Bundle is not null && file.EndsWith(".lua", StringComparison.OrdinalIgnoreCase) && LuaGrammar.FindMistake(text.Text) is var (line, reason))
            Content.Blame(file, line, reason);
        return text;
    }
}
