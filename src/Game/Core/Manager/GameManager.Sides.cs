namespace Game;

/// <summary>The names of the two sides, as seen from the player's, and the colours that they have in a match.</summary>
public sealed partial class GameManager
{
    public static string GetTeamName(int team) =>
        team is not (0 or 1) ? Localized("未知隊伍", "Unknown team") : IsPlayersSide(team) ? Localized("我", "My") : Localized("敌", "Enemy");

    public static string GetRichTextColorTeamName(int team) =>
        ColorScheme.RichTextColorTagOfTeam(team) + multiLangConst.GetValue(GetTeamName(team)) + "</color>";

    public static void SetTeamColors(Color color0, Color color1)
    {
        ColorScheme.teamColors = [color0, color1];
        DecalManager.SetBloodDecalColor(0, new Color(0, 0, 1));
        DecalManager.SetBloodDecalColor(1, new Color(1, 0.92156863f, 0.015686275f));
    }
}
