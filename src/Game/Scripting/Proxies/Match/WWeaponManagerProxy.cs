/*
 * Forwards the scripts' questions about weapons to WeaponManager, and asks the team data in
 * GameManager whether a team may use an entry. WTeam is cast to int on the way, so its numeric
 * values must agree with the team numbers in the game code.
 */
using WeaponEntry = Game.WeaponManager.WeaponEntry;

namespace Game;

/// <summary>Lists all kinds of weapons, and tells which of them a bot would choose.</summary>
[Proxy("WeaponManager")]
public static class WWeaponManagerProxy
{
    public static List<WeaponEntry> allWeapons => WeaponManager.instance.allWeapons;
    /// <summary>
    /// The ! has no effect at run time: a nil strategy reaches WeaponManager as null.
    /// </summary>
    public static WeaponEntry? GetAiWeaponPrimary(AiActorController.LoadoutPickStrategy? strategy, WTeam team) => WeaponManager.GetAiWeaponPrimary(strategy!, (int)team);
    public static WeaponEntry? GetAiWeaponSecondary(AiActorController.LoadoutPickStrategy? strategy, WTeam team) => WeaponManager.GetAiWeaponSecondary(strategy!, (int)team);
    public static WeaponEntry? GetAiWeaponAllGear(AiActorController.LoadoutPickStrategy? strategy, WTeam team) => WeaponManager.GetAiWeaponAllGear(strategy!, (int)team);
    public static WeaponEntry? GetAiWeaponLargeGear(AiActorController.LoadoutPickStrategy? strategy, WTeam team) => WeaponManager.GetAiWeaponLargeGear(strategy!, (int)team);
    public static WeaponEntry? GetAiWeaponSmallGear(AiActorController.LoadoutPickStrategy? strategy, WTeam team) => WeaponManager.GetAiWeaponSmallGear(strategy!, (int)team);
    /// <summary>
    /// The team's number is an index here, so a WTeam value without an element in team fails
    /// instead of giving false.
    /// </summary>
    public static bool IsWeaponAvailableToTeam(WeaponEntry? entry, WTeam team) => GameManager.instance.teamInfo.team[(int)team].IsWeaponEntryAvailable(entry!);
}
