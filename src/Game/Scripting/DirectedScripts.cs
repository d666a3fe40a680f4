namespace Game;

/// <summary>Lets a demo run scripts of its own.</summary>
internal static class DirectedScripts
{
    /// <summary>Runs a file of Lua, as a pack would. What it defines stays there for the next file.</summary>
    [Directed("script")]
    private static void Run(string name)
    {
        if (Content.Load<TextAsset>(name) is not { } source || !TolvanscriptManager.engine.IncludeTextAsset(source, false).Success)
            throw new ArgumentException($"the script {name} fails, see the log");
    }

    /// <summary>Writes the reference for authors of scripts and packs into a file.</summary>
    [Directed("reference")]
    private static void WriteReference(string file) => ScriptReference.Save(file);
}
