namespace Game;

/// <summary>Lets a Director script bring about the events that a match shows on the screen.</summary>
internal static class DirectedSigns
{
    /// <summary>"win 0": ends the match with a victory for blue.</summary>
    [Directed("win")]
    private static void Win(int team)
    {
        if (!GameModeBase.instance)
            throw new ArgumentException("no match runs");
        GameModeBase.instance.Win(team);
    }

    /// <summary>
    /// "unaware Tom 0.2": a bot forgets whom he sees. From now on he takes a while to notice an enemy in sight: at 0.2 about five seconds, at
    /// 1 only one.
    /// </summary>
    [Directed("unaware")]
    private static void Distract(string name, float rate)
    {
        if (Find(name).controller is not AiActorController mind)
            throw new ArgumentException($"{name} is no bot");
        mind.DropTarget();
        mind.ActivateSlowTargetDetection(rate);
    }

    /// <summary>"slay Tom Max": Max kills Tom. The player's name is "Unknown Player".</summary>
    [Directed("slay")]
    private static void Slay(string victim, string killer)
    {
        var target = Find(victim);
        target.Damage(Find(killer), new(1000, 0, target.CenterPosition(), Vector3.UnitX, default) { isPiercing = true });
    }

    private static Actor Find(string name) =>
        ActorManager.instance.actors.Find(actor => actor.name == name) is { IsAlive: true } found ? found : throw new ArgumentException($"there is no soldier {name}");

    /// <summary>
    /// "objective 0 50 0 Take the radio mast": adds a task with a place to the list of objectives, which is shown in place of the scores from now
    /// on.
    /// </summary>
    [Directed("objective")]
    private static void SetTask(float x, float y, float z, params string[] text)
    {
        ObjectiveUi.CreateObjective(string.Join(' ', text), new Vector3(x, y, z));
        ObjectiveUi.SortEntries();
        ScoreboardUi.activeScoreboardType = ScoreboardUi.ActiveScoreboardUI.Objective;
    }

    /// <summary>
    /// "speak p-advisor Come in!": somebody speaks on the radio. The first word names his portrait, with hyphens for the blanks in its name.
    /// </summary>
    [Directed("speak")]
    private static void Speak(string pose, params string[] text) => IngameDialog.PrintActorText(pose.Replace('-', ' '), string.Join(' ', text));

    [Reported("radio")]
    private static object? Radio => IngameDialog.instance is { IsAlive: true } radio ? new
    {
        open = radio.isVisible,
        name = radio.title!.Value,
        text = radio.text!.Value.Replace('\n', ' '),
        pose = radio.actor!.currentPose?.name ?? "",
        talks = radio.actor.IsTalking(),
    } : null;

    /// <summary>Protects the player from all harm until his next life, for demos whose end must not depend on luck.</summary>
    [Directed("unhurt")]
    private static void Spare() => ActorManager.instance.player!.isInvulnerable = true;

    /// <summary>Restores this much of the player's health, and gives him some ammunition.</summary>
    [Directed("heal")]
    private static void Heal(float health)
    {
        ActorManager.instance.player!.ResupplyHealth(health);
        ActorManager.instance.player.ResupplyAmmo();
    }
}
