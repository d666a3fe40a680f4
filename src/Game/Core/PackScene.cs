namespace Game;

/// <summary>Brings the file "scene.xml" of the content pack that the game was started for: its author tries a level or a mode without the menu.</summary>
public sealed class PackScene : Component
{
    /// <summary>The start option; the pack's file or folder follows it.</summary>
    public const string OPTION = "-testscene ";

    protected override void OnCreated()
    {
        var pack = ContentPack.Open(Startup.Arguments.First(IsAsked)[OPTION.Length..]);
        Content.Load<Template>(pack.Prefix + "scene")?.Make(Object);
        foreach (var mistake in pack.Mistakes)
            Log.Error(mistake);
    }

    internal static bool IsAsked(string argument) => argument.StartsWith(OPTION, StringComparison.Ordinal);
}
