namespace Game;

/// <summary>The colours of the two sides.</summary>
[Proxy("ColorScheme")]
public static class WColorSchemeProxy
{
    public static Color GetTeamColor(WTeam team) => ColorScheme.TeamColor((int)team);
    public static Color GetTeamColorBrighter(WTeam team) => ColorScheme.TeamColorBrighter((int)team);
    /// <summary>Begins a coloured piece of text; "&lt;/color&gt;" ends it.</summary>
    public static string RichTextColorTag(Color color) => ColorScheme.RichTextColorTag(color);
}
