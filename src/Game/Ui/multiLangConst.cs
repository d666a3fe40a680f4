namespace Game;

/// <summary>Texts in the player's language.</summary>
public static class multiLangConst
{
    public static string GetValue(string key) => key;
}
