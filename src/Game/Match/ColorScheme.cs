namespace Game;

/// <summary>
/// The colours of the two sides, and the tags that colour names in texts. Screens, the HUD and markers use the colours of
/// content/screens/style.xml, uniforms and vehicles those of materials/team-blue and team-red, and scripts pure blue and red.
/// </summary>
public static class ColorScheme
{
    public static readonly Color defaultColor = new(0.75f, 0.75f, 0.75f);
    public static readonly Color Blue = new(0, 0, 1), Red = new(1, 0, 0);
    public static Color[] teamColors = [Blue, Red];

    public static Color TeamColor(int team) => team >= 0 && team < teamColors.Length ? teamColors[team] : defaultColor;

    public static Color TeamColorBrighter(int team) => Color.Lerp(TeamColor(team), Color.White, 0.4f);

    /// <summary>The side's colour for the HUD, markers and the map, where pure blue is hard to see.</summary>
    public static Color SignColor(int team) =>
        TeamColor(team) == Blue ? Styles.Color("blue") : TeamColor(team) == Red ? Styles.Color("red") : TeamColorBrighter(team);

    /// <summary>The side's colour for vehicles: that of its uniforms.</summary>
    public static Color PaintColor(int team) => ActorManager.instance.teamActorMaterial.ElementAtOrDefault(team)?.Color ?? SignColor(team);

    /// <summary>The material in a team's colour for the uniforms of its soldiers; null for no team. Zombies have materials of their own.</summary>
    public static Material? GetActorMaterial(int team)
    {
        if (team < 0)
            return null;
        var game = GameManager.instance;
        var place = team == 1 && game.isZombieMode ? game.isDifficultZombieMode ? 3 : 2 : team;
        return ActorManager.instance.teamActorMaterial.ElementAtOrDefault(place);
    }

    /// <summary>The tag that begins a coloured part of a text; the caller ends that part with "&lt;/color&gt;".</summary>
    public static string RichTextColorTag(Color color)
    {
        return $"<color=#{Byte(color.R):X2}{Byte(color.G):X2}{Byte(color.B):X2}>";

        static int Byte(float channel) => (int)(channel * 255);
    }

    public static string RichTextColorTagOfTeam(int team) => RichTextColorTag(SignColor(team));

    public static string RichTextColorTagOfTeam(int team, Color blendTarget, float blendAmount) =>
        RichTextColorTag(Color.Lerp(SignColor(team), blendTarget, blendAmount));

    [ResetsStatics]
    private static void Reset() => teamColors = [Blue, Red];
}
