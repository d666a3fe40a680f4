namespace Game;

/// <summary>
/// Keeps track of the player's progress over all his battles: the experience that he gains by killing enemies and by fighting battles to the
/// end, and the level that he has reached with it. Other parts of the game read both from <see cref="ActorManager"/>. Experience is written to
/// the disk only when the player doesn't notice it: at the end of each life and of the battle.
/// </summary>
public sealed class Progress : Component
{
    public const int FOR_ENEMY = 2, FOR_BATTLE = 20;
    private const string LEVEL = "playerLevel", EXPERIENCE = "killNumber", KILLS = "KillCount";

    /// <summary>Enemies that the player has killed in this battle.</summary>
    public static int Kills { get => Preferences.Get(KILLS, 0); set => Preferences.Set(KILLS, value); }

    protected override void OnCreated()
    {
        var registry = ActorManager.instance;
        (registry.playerLevel, registry.killNumber) = (Reached(LEVEL, 1), Reached(EXPERIENCE, registry.levelExp));
        MatchEvents.Listen<ActorDied>(Audience.Scores, Count);
    }

    private static int Reached(string key, int atFirst) => Preferences.Get(key, atFirst) is >= 0 and var reached ? reached : atFirst;

    private void Count(ActorDied death)
    {
        if (!GameManager.instance.ingame || !death.IsKillOfPlayer || death.Killer!.team == death.Actor.team)
            return;
        Kills++;
        Gain(FOR_ENEMY);
    }

    public static void Gain(int experience)
    {
        var registry = ActorManager.instance;
        registry.killNumber += experience;
        registry.playerLevel = registry.killNumber / registry.levelExp;
        Preferences.Set(LEVEL, registry.playerLevel);
        Preferences.Set(EXPERIENCE, registry.killNumber);
        MatchEvents.Raise(new ExperienceGained());
    }
}
