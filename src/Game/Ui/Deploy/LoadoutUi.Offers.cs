using static Game.WeaponManager;

namespace Game;

/// <summary>Recommended weapons: the menu offers one of three special weapons. A player who takes it has it for as long as the game runs.</summary>
public sealed partial class LoadoutUi
{
    private static readonly string[] offered = ["M82A1", "Flamethrower- Red", "PPD40-Flames"];

    public SceneObject? recommendation;
    public Button? takeRecommended;
    private int shownOffer;

    private static bool IsTaken(int offer) => offer switch
    {
        0 => RunForever.ins.UnLockTSWP1,
        1 => RunForever.ins.UnLockTSWP2,
        _ => RunForever.ins.UnLockTSWP3,
    };

    private void WireOffers() => takeRecommended!.Clicked += () => PlayAd(shownOffer + 1);

    /// <summary>Outside of matches, offers any one of the weapons that the next match allows and that the player has not taken yet.</summary>
    public void ShowRandPice()
    {
        CloseADPanel();
        var left = Enumerable.Range(0, offered.Length).Where(offer => !IsTaken(offer) && Find(offer) is { } entry && LoadoutRules.IsListed(entry)).ToArray();
        if (InMatch || left.Length == 0)
            return;
        shownOffer = left[Dice.Show.Range(0, left.Length)];
        recommendation!.SetActive(true);
        recommendation.Get<WeaponInfo>()!.Show(Find(shownOffer));
    }

    /// <summary>Gives the player one of the offered weapons, after an advertisement if this edition has any.</summary>
    /// <param name="number">The first offer is 1.</param>
    public void PlayAd(int number)
    {
        if (Find(number - 1) is not { } entry)
            return;
        RewardGate.Ask(this, () =>
        {
            RunForever.SetHasWatchAD(entry.name);
            Take(number - 1);
            loadout.primary = entry;
            SaveDefaultSlotEntry(LoadoutRules.SLOT_PRIMARY, entry);
            UpdateLoadout();
            targetSlot = LoadoutRules.SLOT_PRIMARY;
            CancelWeaponSelection();        // shows the list in which the weapon stands now
            CloseADPanel();
        });
    }

    public void CloseADPanel() => recommendation!.SetActive(false);

    private static WeaponEntry? Find(int offer) => WeaponManager.instance.allWeapons.Find(entry => entry.name == offered.ElementAtOrDefault(offer));

    private static void Take(int offer)
    {
        var shared = RunForever.ins;
        switch (offer)
        {
            case 0: shared.UnLockTSWP1 = true; break;
            case 1: shared.UnLockTSWP2 = true; break;
            default: shared.UnLockTSWP3 = true; break;
        }
    }
}
