/*
 * Checks what a player's kills add to his lasting progress and to the day's tasks. The constructor
 * makes a soldier who is not led by the computer, and kills count only for him and only while a
 * match is on. Progress is written to the preferences and read again when a new Progress component
 * is added.
 */
namespace Game.Tests;

public sealed class ProgressTests : Yard
{
    private readonly Actor player;

    public ProgressTests()
    {
        // Clearing aiControlled makes this soldier the player; the others made by Soldier() serve
        // as enemies or strangers.
        player = Soldier();
        player.aiControlled = false;
    }

    [Theory]
    [InlineData(true, 1, true, 1)]
    [InlineData(true, 0, true, 0)]          // one of his own
    [InlineData(true, 1, false, 0)]         // somebody else did it
    [InlineData(false, 1, true, 0)]         // no match: nothing of it is for good
    public void Enemies_that_he_beats_count(bool isMatch, int team, bool isHisWork, int counted)
    {
        GameManager.instance.ingame = isMatch;
        // The total does not start at 0, so the difference is compared. A kill adds 1 to Kills and
        // 2 to killNumber.
        var before = ActorManager.instance.killNumber;
        Hit(Soldier(5, team: team), 200, 0, source: isHisWork ? player : Soldier(10));
        Assert.Equal((counted, 2 * counted), (Progress.Kills, ActorManager.instance.killNumber - before));
    }

    [Fact]
    public void What_he_has_reached_is_there_at_the_next_start()
    {
        Assert.Equal((1, 60), (ActorManager.instance.playerLevel, ActorManager.instance.killNumber));
        // 60 + 119 = 179 is still level 2; one more makes 180 and level 3.
        Progress.Gain(119);
        Assert.Equal(2, ActorManager.instance.playerLevel);
        Progress.Gain(1);
        Preferences.Save();
        // Forgets what is in memory, and the next statement sets level and number back, so that 3
        // and 180 can only come from storage.
        Preferences.Forget();
        (ActorManager.instance.playerLevel, ActorManager.instance.killNumber) = (1, 60);
        new SceneObject("next start").Add<Progress>();
        Assert.Equal((3, 180), (ActorManager.instance.playerLevel, ActorManager.instance.killNumber));
    }

    /// <summary>
    /// Slot 0 counts as primary, and a blast counts as a bomb whatever the slot, so slot 0 with a
    /// blast counts for both.
    /// </summary>
    [Theory]
    // Slot of the weapon in his hands, whether it was a blast, and what the day's tasks count.
    [InlineData(0, false, 1, 0)]
    [InlineData(1, false, 0, 0)]
    [InlineData(2, true, 0, 1)]
    [InlineData(0, true, 1, 1)]
    [InlineData(-1, false, 0, 0)]           // at the wheel
    public void Tasks_of_the_day_count_what_he_kills_with(int slot, bool isByBomb, int primary, int bomb)
    {
        GameManager.instance.ingame = true;
        player.activeWeapon = slot < 0 ? null : new SceneObject("weapon").Add(new Weapon { slot = slot });
        var enemy = Soldier(5, team: 1);
        enemy.Damage(player, new(200, 0, enemy.CenterPosition(), default, default) { beKilledByBomb = isByBomb });
        Assert.Equal((primary, bomb), (SuperMacthMangger.GetPrimaryKillCount(), SuperMacthMangger.GetBombKillCount()));
    }
}
