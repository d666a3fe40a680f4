/*
 * Checks which weapons a soldier class may carry, how gear settles in its three places, and how a
 * choice is stored and read back for the next match. The constructor puts twelve small made-up
 * entries into the shared weapon list and copies the in-game screen, so that the tests can call a
 * weapon by one word. Some tests ask LoadoutRules directly; others drive the screen as a player
 * does: open a slot, pick, then load again from Preferences. Class and picks pass through those
 * preferences, which is why several tests write them before they touch the screen.
 */
using static Game.WeaponManager;

namespace Game.Tests;

public sealed class LoadoutTests : GameScreen
{
    private readonly LoadoutUi screen;

    public LoadoutTests()
    {
        Frames(2);
        // "name slot tag": small letters are small gear.
        instance.allWeapons = [.. "rifle0突击步枪 heavy0重机枪 sniper0狙击枪 minigun0重机枪 pistol1手枪 launcher1发射器 revolver1手枪 a2 b2 c2 L3 M3".Split(' ').Select(Entry)];
        // The hashes are made from the list as it stands now, and a stored choice is the hash of a
        // name. Tests that add an entry later call this again, so that the new name can be found
        // too.
        instance.CalculateWeaponNameHashes();
        screen = GameManager.instance.ingameUiPrefab!.Copy().GetInChildren<LoadoutUi>()!;
        Frames(2);
    }

    /// <summary>
    /// The names are joined and compared as one string, so their order counts as well: the revolver
    /// comes before the pistol although the list has them the other way round. Class 0 may carry
    /// nothing, which gives an empty string.
    /// </summary>
    [Theory]
    [InlineData(WeaponSlot.Primary, 1, "rifle")]
    [InlineData(WeaponSlot.Primary, 3, "heavy minigun sniper")]
    [InlineData(WeaponSlot.Secondary, 1, "revolver pistol")]
    [InlineData(WeaponSlot.Secondary, 2, "revolver pistol launcher")]
    [InlineData(WeaponSlot.Primary, 0, "")]
    [InlineData(WeaponSlot.Gear, 2, "a b c L M")]
    public void Each_class_has_its_own_weapons(WeaponSlot slot, int soldierClass, string expected) =>
        Assert.Equal(expected, string.Join(' ', LoadoutRules.Candidates(slot, soldierClass).Select(entry => entry.name)));

    [Theory]
    // Gear before, the slot that gets something, and gear after.
    [InlineData("a b c", 2, "b", "b b c")]
    [InlineData("a b c", 2, "L", "b L -")]
    [InlineData("a - c", 2, "L", "c L -")]
    [InlineData("a M -", 2, "L", "- L -")]
    [InlineData("a b c", 3, "L", "a L -")]
    [InlineData("a b c", 4, "L", "a L -")]
    [InlineData("a M -", 4, "c", "a M c")]
    [InlineData("a M -", 3, "c", "a c -")]
    [InlineData("a b c", 4, "-", "a b -")]
    public void Large_gear_takes_two_places(string before, int slot, string entry, string after)
    {
        // No entry is called "-", so Find gives null for it and the place starts empty; the last
        // line turns null back into "-".
        var gear = before.Split(' ').Select(Find).ToArray();
        var loadout = new LoadoutSet { gear1 = gear[0], gear2 = gear[1], gear3 = gear[2] };
        // Slots 2, 3 and 4 are gear1, gear2 and gear3. A large piece ends in gear2 with gear3
        // empty, whichever of the three was asked for. L put on slot 2 of "a b c" replaces a, so b
        // moves up to the first place and c is lost: "b L -".
        LoadoutRules.Put(loadout, slot, Find(entry));
        Assert.Equal(after, string.Join(' ', new[] { loadout.gear1, loadout.gear2, loadout.gear3 }.Select(put => put?.name ?? "-")));
    }

    [Theory]
    // The class, what was stored for the primary weapon, and what the soldier gets.
    [InlineData(3, null, "heavy")]
    [InlineData(3, "sniper", "sniper")]
    [InlineData(3, "rifle", "heavy")]
    [InlineData(3, "a mod that is gone", "heavy")]
    [InlineData(3, "-", null)]
    [InlineData(0, "rifle", null)]
    public void A_choice_is_kept_as_long_as_it_is_allowed(int soldierClass, string? stored, string? expected)
    {
        // Removed first, so that the row with null really means that nothing was ever stored.
        Preferences.Remove("primary");
        Preferences.Set("Customs", soldierClass);
        // -1 stands for a place left empty on purpose and is kept as such. A missing value, or the
        // hash of a weapon that is gone or not allowed, gives the first candidate of the class
        // instead: heavy for class 3.
        if (stored is not null)
            Preferences.Set("primary", stored == "-" ? -1 : Maths.HashOf(stored));
        Assert.Equal(expected, screen.LoadSlotEntry(WeaponSlot.Primary, "primary")?.name);
    }

    [Fact]
    public void What_is_picked_is_there_in_the_next_match()
    {
        screen.OpenWeaponSelector(LoadoutRules.SLOT_GEAR_1);
        screen.WeaponSelected(Find("L")!);
        // A pick that was taken closes the selector, which shows as slot -1.
        Assert.Equal(-1, screen.targetSlot);
        // An empty set wipes what the screen remembers, so what is loaded next can come from the
        // stored values alone.
        screen.loadout = new LoadoutSet();
        screen.LoadInitialLoadout();
        Assert.Equal(("L", null), (screen.loadout.gear2?.name, screen.loadout.gear3));
    }

    /// <summary>The kit itself is for one life; only what he picks while he sees it is his from then on.</summary>
    [Theory]
    // What he picks for which slot, and what he has afterwards: before, it was the carbine, the revolver, a, and L in both places.
    [InlineData(2, "c", "carbine revolver c L -")]
    [InlineData(0, "rifle", "rifle revolver a L -")]        // the very one that the kit shows
    [InlineData(4, "a", "carbine revolver a b a")]
    [InlineData(4, "-", "carbine revolver a L -")]
    [InlineData(3, "M", "carbine revolver a M -")]
    public void A_choice_in_the_class_kit_leaves_the_players_other_weapons_alone(int slot, string pick, string expected)
    {
        Preferences.Set("Customs", 2);
        instance.allWeapons.Add(Entry("carbine0突击步枪"));
        instance.CalculateWeaponNameHashes();
        (Find("b")!.type, Find("c")!.type) = (WeaponEntry.LoadoutType.ResupplyAmmo, WeaponEntry.LoadoutType.ResupplyHealth);
        // Index() pairs each name with its place, so own runs from 0 to 4 and is the slot number;
        // "-" stores null for the last one.
        foreach (var (own, name) in new[] { "carbine", "revolver", "a", "L", "-" }.Index())
            LoadoutUi.SaveDefaultSlotEntry(own, Find(name));
        screen.SeleWeapon();
        // Proves that the kit differs from his own weapons; otherwise the check at the end could
        // not tell the two apart.
        Assert.Equal(("rifle", "b", "c"), (screen.loadout.primary?.name, screen.loadout.gear2?.name, screen.loadout.gear3?.name));
        screen.OpenWeaponSelector(slot);
        // Picking c for slot 2 stores c and leaves the kit's other pieces out. Picking a for slot
        // 4 leaves no room for his L, so the b that the kit shows in the middle goes along: "a b
        // a".
        screen.WeaponSelected(Find(pick));
        screen.LoadInitialLoadout();
        Assert.Equal(expected, string.Join(' ', Enumerable.Range(0, 5).Select(own => LoadoutRules.InSlot(screen.loadout, own)?.name ?? "-")));
    }

    [Fact]
    public void Prizes_are_seen_but_taken_only_when_they_are_won()
    {
        Preferences.Set("Customs", 1);
        screen.UpdateWeaopns();
        var prize = Find("launcher")!;
        (prize.IsSuperMacth, prize.tags) = (true, ["通行证"]);
        Assert.Equal("revolver", Picked("launcher"));
        // The prize counts as won through a key made of "wp_ma_" and its name.
        Preferences.Set("wp_ma_launcher", 1);
        Assert.Equal("launcher", Picked("launcher"));
        Assert.Null(Picked("Nothing"));

        string? Picked(string name)
        {
            // A refused click may leave the selector open while a taken one closes it, so it is
            // opened just when this slot is not the target.
            if (screen.targetSlot != LoadoutRules.SLOT_SECONDARY)
                screen.OpenWeaponSelector(LoadoutRules.SLOT_SECONDARY);
            screen.secondaryWeaponSelection!.Object.GetAllInChildren<WeaponEntryButton>(includeInactive: true).First(button => button.Name == name).Get<Button>()!.Click();
            return screen.loadout.secondary?.name;
        }
    }

    [Fact]
    public void Locked_classes_wait_for_a_click_and_stay_open()
    {
        var classes = ModelPanelUI.instance!;
        Assert.True(ModelPanelUI.MayDeploy());
        // Asking for a locked class blocks deployment until yes or no is clicked. No brings class
        // 1 back; yes switches to class 3, while class 2 stays locked.
        classes.Model1(3);
        Assert.False(ModelPanelUI.MayDeploy());
        classes.no!.Click();
        Assert.Equal((1, true, false), (LoadoutRules.SoldierClass, ModelPanelUI.MayDeploy(), classes.Sceneslogin!.ActiveSelf));
        classes.Model1(3);
        Assert.False(ModelPanelUI.MayDeploy());
        classes.yes!.Click();
        Assert.Equal((3, true, true), (LoadoutRules.SoldierClass, ModelPanelUI.MayDeploy(), ModelPanelUI.IsLocked(2)));
    }

    [Fact]
    public void A_recommended_weapon_is_taken_once_and_kept()
    {
        Preferences.Set("Customs", 1);
        // Built by hand because Entry cuts at the first digit from 0 to 3: "M82A1" would become
        // "M8" in slot 2.
        foreach (var name in new[] { "M82A1", "PPD40-Flames" })
            instance.allWeapons.Add(new WeaponEntry { name = name, slot = WeaponSlot.Primary, tags = ["限时武器"], unlockLevel = 8 });
        instance.CalculateWeaponNameHashes();
        LoadoutUi.Show(tactics: false);
        screen.PlayAd(1);
        Assert.Equal("M82A1", screen.loadout.primary?.name);
        // The offer is drawn at random. If both weapons were still equally likely, twenty draws
        // would miss the taken one about once in a million runs.
        for (var i = 0; i < 20; i++)
        {
            screen.ShowRandPice();
            Assert.Equal("PPD40-Flames", screen.recommendation!.Get<WeaponInfo>()!.weaponName!.Value);
        }
        screen.LoadInitialLoadout();
        Assert.Equal(("M82A1", true), (screen.loadout.primary?.name, RunForever.GetHasWatchAD("M82A1")));
        GameManager.GameParameters().playerHasAllWeapons = false;       // and his team has no such weapon
        screen.ShowRandPice();
        Assert.False(screen.recommendation!.ActiveSelf);
    }

    private static WeaponEntry? Find(string name) => instance.allWeapons.Find(entry => entry.name == name);

    private static WeaponEntry Entry(string text)
    {
        // The first digit parts the name from the tag and is itself the slot: "rifle0突击步枪" becomes
        // rifle, slot 0, with that tag. A name must therefore hold none of these four digits.
        var digit = text.IndexOfAny(['0', '1', '2', '3']);
        return new WeaponEntry { name = text[..digit], slot = (WeaponSlot)(text[digit] - '0'), tags = [text[(digit + 1)..]] };
    }
}
