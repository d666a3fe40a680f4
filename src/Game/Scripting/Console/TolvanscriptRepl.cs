namespace Game;

/// <summary>A window that shows the last lines that scripts have written to the console, with errors in red.</summary>
public sealed class TolvanscriptRepl : ScriptConsole
{
    private const int MAX_LINES = 100, MAX_CHARS = 5000;

    public RectTransform container = null!;
    public Text output = null!;
    public ScrollView scrollView = null!;
    /// <summary>The lines that are kept, oldest first.</summary>
    private readonly List<string> lines = [];

    /// <summary>Number of errors in scripts since the start of the game, whether or not the player has seen them.</summary>
    [State] public int unseenErrorCount;

    protected override void OnCreated()
    {
        Widgets.Fill(this);
        base.OnCreated();
    }

    public override void OnScriptEngineReady() => LogInfo("Ready");

    public override bool IsVisible() => container.Object.ActiveSelf;

    public override void Show()
    {
        container.Object.SetActive(true);
        Render();
        scrollView.VerticalNormalizedPosition = 0;
    }

    public override void Hide() => container.Object.SetActive(false);

    public override void LogInfo(string message)
    {
        Log.Info("Lua: " + message);
        AddEntry(message, null);
    }

    public override void LogError(string message)
    {
        unseenErrorCount++;
        base.LogError(message);
        AddEntry("Error: " + message, "red");
    }

    private void AddEntry(string text, string? color)
    {
        foreach (var piece in (" " + text.Replace("\r", "").Trim()).Split('\n'))
            lines.Add(color is null ? piece : $"<color={color}>{piece}</color>");
        lines.RemoveRange(0, Math.Max(0, lines.Count - MAX_LINES));
        if (IsVisible())
            Render();
    }

    private void Render()
    {
        // Only a player at the end of the text follows new lines: whoever has scrolled up goes on reading there.
        var stays = scrollView.VerticalNormalizedPosition < 0.1f;
        var (first, length) = (lines.Count, 0);
        while (first > 0 && length + lines[first - 1].Length <= MAX_CHARS)
            length += lines[--first].Length + 1;
        var text = string.Join('\n', lines.Skip(first));
        if (KestinInput.IsInitialized())
            text += $"\n<i><color=grey>Press {KestinInput.GetInput(KestinInput.KeyBinds.Console).PositiveLabel()} to close the console</color></i>";
        output.Value = text.TrimEnd();
        if (stays)
            scrollView.VerticalNormalizedPosition = 0;
    }
}
