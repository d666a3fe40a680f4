namespace Game;

/// <summary>The match pass: counts what its tasks ask for and knows the weapons that it gave.</summary>
public static class SuperMacthMangger
{
    public static void SetPrimaryKillCount(int count) => Count("PrimaryKill", count, 20);
    public static void SetBombKillCount(int count) => Count("BombKill", count, 10);
    public static bool GetMacthWeapon(string weaponentey_name) => Preferences.Has("wp_ma_" + weaponentey_name);

    private static void Count(string key, int more, int most) => Preferences.Set(key, Math.Min(Preferences.Get(key, 0) + more, most));
}
