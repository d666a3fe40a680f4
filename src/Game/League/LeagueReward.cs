namespace Game;

/// <summary>Shows one level of the league and the weapon that it rewards: locked, ready to be claimed, or claimed.</summary>
public sealed class LeagueReward : Component
{
    public Image? weapon;
    public Text? level, weaponName;
    public Button? claimButton;
    /// <summary>The icon shown while the weapon is locked, and the one shown after the player has claimed it.</summary>
    public SceneObject? locked, claimed;

    public void Show(int slot, string name)
    {
        var (isClaimed, canClaim) = (LeagueRules.IsRewardClaimed(slot), LeagueRules.CanClaimReward(slot));
        level!.Value = $"LV.{slot + 1}";
        weaponName!.Value = name;
        weapon!.Color = new Color(1, 1, 1, isClaimed || canClaim ? 1 : 0.35f);
        claimButton!.Object.SetActive(canClaim);
        claimed!.SetActive(isClaimed);
        locked!.SetActive(!isClaimed && !canClaim);
    }
}
