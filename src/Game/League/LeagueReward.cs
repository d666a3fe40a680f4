namespace Game;

/// <summary>A level of the league with its weapon: still locked, waiting to be claimed, or claimed.</summary>
public sealed class LeagueReward : Component
{
    public Image? weapon;
    public Text? level, weaponName;
    public Button? claimButton;
    /// <summary>The signs on a weapon that is still locked, and on one that the player has claimed.</summary>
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
