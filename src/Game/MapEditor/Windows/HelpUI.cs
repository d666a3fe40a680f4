namespace Game;

/// <summary>What keys and mouse do in the editor.</summary>
public sealed class HelpUI : WindowBase
{
    /// <summary>Content path of the text.</summary>
    public string content = "";
    public Text? label;

    protected override void OnInitialize()
    {
        if (Content.Find(content) is { } file)
            label!.Value = File.ReadAllText(file);
        else
            Log.Error($"{content} is missing");
    }
}
