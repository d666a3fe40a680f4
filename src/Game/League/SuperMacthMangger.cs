namespace Game;

/// <summary>Stores how far the player has come in the league: his experience, the weapons that he won, and what counts for the tasks of the day.</summary>
public sealed partial class SuperMacthMangger : Component
{
    private const string EXPERIENCE = "MacthExp", WEAPON = "wp_ma_";

    public static SuperMacthMangger? instance;

    public static int GetMacthExp() => Preferences.Get(EXPERIENCE, 0);

    public static void SetMacthExp(int Exp)
    {
        Preferences.Set(EXPERIENCE, GetMacthExp() + Exp);
        Preferences.Save();
    }

    public static bool GetMacthWeapon(string weaponentey_name) => Preferences.Has(WEAPON + weaponentey_name);

    public static void SetMacthWeapon(string weaponentey_name)
    {
        Preferences.Set(WEAPON + weaponentey_name, 0);
        Preferences.Save();
    }

    protected override void OnCreated()
    {
        if (!Preferences.Has(SuperMask.NO_ADS_COUNT))
            Preferences.Set(SuperMask.NO_ADS_COUNT, 0);
        instance = this;
        MatchEvents.Listen<ActorHurt>(Audience.Scores, CountKill);
    }
}
