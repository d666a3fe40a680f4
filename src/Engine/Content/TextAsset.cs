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

    /// <summary>The grammar of a pack's script is looked at here: it runs only when its object comes to life, perhaps late in a match.</summary>
    internal static TextAsset Read(string file)
    {
        var text = new TextAsset(Path.GetFileNameWithoutExtension(file), File.ReadAllText(file));
        if (text.Bundle is not null && file.EndsWith(".lua", StringComparison.OrdinalIgnoreCase) && LuaGrammar.FindMistake(text.Text) is var (line, reason))
            Content.Blame(file, line, reason);
        return text;
    }
}
