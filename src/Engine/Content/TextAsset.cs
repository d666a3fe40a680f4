namespace Engine;

/// <summary>A text from a content file, usually a script.</summary>
[Asset]
public sealed class TextAsset(string name, string text, string? file = null)
{
    /// <summary>The file's name, without folder and extension.</summary>
    public string Name => name;
    public string Text => text;
    /// <summary>The full path of the file; null for a text that was not read from one.</summary>
    public string? File => file;
    /// <summary>The number of the pack that the text comes from; null for the game's own texts.</summary>
    public int? Bundle { get; } = Content.PackBeingRead?.Number;

    /// <summary>
    /// Reads the file. Syntax errors in a pack's script are reported now, since the script itself may not run until late in a match.
    /// </summary>
    internal static TextAsset Read(string file)
    {
        var text = new TextAsset(Path.GetFileNameWithoutExtension(file), System.IO.File.ReadAllText(file), file);
        if (text.Bundle is not null && file.EndsWith(".lua", StringComparison.OrdinalIgnoreCase) && LuaGrammar.FindMistake(text.Text) is var (line, reason))
            Content.Blame(file, line, reason);
        return text;
    }
}
