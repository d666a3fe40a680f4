using System.Text.RegularExpressions;

namespace Game;

/// <summary>Shows what keys and mouse do in the editor.</summary>
public sealed partial class HelpUI : WindowBase
{
    /// <summary>Content path of the text, without its ending. Each line has a key, a tab and what it does; a line without a tab is a heading. A key in braces is named by what is printed on it.</summary>
    public string content = "";
    public Text? keys, label;

    protected override void OnShow()
    {
        var path = content + GameManager.Localized("-cn.txt", ".txt");
        if (Content.Find(path) is not { } file)
        {
            Log.Error($"{path} is missing");
            return;
        }
        var lines = File.ReadAllLines(file).Select(line => KeysIn().Replace(line, key => Keyboard.NameOf(Enum.Parse<KeyCode>(key.Groups[1].Value))).Split('\t', 2)).ToArray();
        keys!.Value = string.Join('\n', lines.Select(line => line.Length > 1 ? line[0] : $"<color=orange>{line[0]}</color>"));
        label!.Value = string.Join('\n', lines.Select(line => line.ElementAtOrDefault(1)));
    }

    [GeneratedRegex(@"\{(\w+)\}")]
    private static partial Regex KeysIn();
}
