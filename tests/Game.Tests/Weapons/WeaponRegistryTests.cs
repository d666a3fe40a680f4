/*
 * Replaces or extends the weapon list on WeaponManager's shared instance and then asks the static
 * lookups what they find there. The first test covers grouping by tag and search by name, the
 * second covers the secret weapon, and the third covers the choice that bots make. A bot's choice
 * needs the entries in the teams' own lists as well as in SetupAiWeaponEntries, so that test fills
 * both before it asks.
 */
using static Game.WeaponManager;

namespace Game.Tests;

/// <summary>How menus, scripts and bots find weapons in the registry.</summary>
public sealed class WeaponRegistryTests : FiringRange
{
    [Fact]
    public void Groups_do_not_care_for_big_and_small_letters()
    {
        // The empty tag of "one" must not become a group, and "box" sits in another slot so that
        // the slot filter has something to leave out.
        instance.allWeapons = [new() { name = "one", tags = ["Loud", "", "new"] }, new() { name = "two", tags = ["LOUD"] }, new() { name = "box", slot = WeaponSlot.LargeGear, tags = ["new"] }];
        // Wanted tags lead the order even when no weapon has them, and tags met on the way follow:
        // ASSAULT stays empty, NEW is appended.
        var groups = GetWeaponTagDictionary(WeaponSlot.Primary, ["ASSAULT", "LOUD"], out var order, allSlots: false);
        Assert.Equal(["ASSAULT", "LOUD", "NEW"], order);
        Assert.Equal(["", "one two", "one"], order.Select(tag => string.Join(' ', groups[tag])));
        Assert.Equal("one box", string.Join(' ', GetWeaponTagDictionary(WeaponSlot.Gear, [], out _, allSlots: true)["NEW"]));
        // Only "box" is left, so asking for Gear also covers LargeGear.
        Assert.Single(GetWeaponTagDictionary(WeaponSlot.Gear, [], out _, allSlots: false)["NEW"]);
        Assert.Equal("one", string.Join(' ', GetWeaponByTag("Loud")));
        Assert.Same(instance.allWeapons[1], GetWeaponEntryByName("TWO"));
        Assert.Null(GetWeaponEntryByName("three"));
    }

    [Fact]
    public void A_found_weapon_stays_found_once()
    {
        Assert.DoesNotContain(instance.secretMemeWeapon, instance.allWeapons);
        UnlockSecretWeapon();
        UnlockSecretWeapon();
        Assert.NotEqual(-1, instance.secretMemeWeapon!.nameHash);       // settings keep that for an empty place
        ClearContentModWeapons();
        Assert.Single(instance.allWeapons, instance.secretMemeWeapon);
    }

    /// <summary>The task of a weapon counts more than the distance at which it serves.</summary>
    [Theory]
    [InlineData(WeaponEntry.LoadoutType.AntiArmor, WeaponEntry.Distance.Far, "launcher")]
    [InlineData(WeaponEntry.LoadoutType.Normal, WeaponEntry.Distance.Far, "long rifle")]
    [InlineData(WeaponEntry.LoadoutType.Normal, WeaponEntry.Distance.Mid, "rifle")]
    [InlineData(WeaponEntry.LoadoutType.Repair, WeaponEntry.Distance.Any, null)]
    public void Bots_take_what_suits_them(WeaponEntry.LoadoutType type, WeaponEntry.Distance distance, string? choice)
    {
        List<WeaponEntry> entries = [new() { name = "launcher", type = WeaponEntry.LoadoutType.AntiArmor, distance = WeaponEntry.Distance.Short },
            new() { name = "long rifle", distance = WeaponEntry.Distance.Far }, new() { name = "rifle", distance = WeaponEntry.Distance.Mid }];
        foreach (var team in GameManager.instance.teamInfo.team)
            entries.ForEach(team.AddWeaponEntry);
        instance.SetupAiWeaponEntries(entries);
        // One draw could be right by luck, so it is repeated. Without an expected name the taken
        // one is compared with itself, which still demands that some weapon is found.
        for (var i = 0; i < 20; i++)
        {
            var taken = GetAiWeaponPrimary(new(type, distance), team: 1)!;
            Assert.Equal(choice ?? taken.name, taken.name);
        }
        Assert.Null(GetAiWeaponSecondary(new(type, distance), team: 1));
    }
}
