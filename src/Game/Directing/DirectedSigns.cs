namespace Game;

/// <summary>Lets a script bring about what the signs of a match tell of.</summary>
internal static class DirectedSigns
{
    /// <summary>The match is over: "win 0" for blue.</summary>
    [Directed("win")]
    private static void Win(int team)
    {
        if (!GameModeBase.instance)
            throw new ArgumentException("no match runs");
        GameModeBase.instance.Win(team);
    }

    /// <summary>Bots need time to make out whom they see: "unaware Tom 0.2", so much of him in a second.</summary>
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

    /// <summary>A task with a place: "objective 0 50 0 Take the radio mast". It is listed instead of the scores from now on.</summary>
    [Directed("objective")]
    private static void SetTask(float x, float y, float z, params string[] text)
    {
        ObjectiveUi.CreateObjective(string.Join(' ', text), new Vector3(x, y, z));
        ObjectiveUi.SortEntries();
        ScoreboardUi.activeScoreboardType = ScoreboardUi.ActiveScoreboardUI.Objective;
    }

    /// <summary>Somebody speaks on the radio: "speak p-advisor Come in!", with hyphens for the blanks in the name of his pose.</summary>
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

    /// <summary>Nothing harms the player until his next life, for demos whose end must not hang on luck.</summary>
    [Directed("unhurt")]
    private static void Spare() => ActorManager.instance.player!.isInvulnerable = true;

    /// <summary>Bandages and rounds for the player.</summary>
    [Directed("heal")]
    private static void Heal(float health)
    {
        ActorManager.instance.player!.ResupplyHealth(health);
        ActorManager.instance.player.ResupplyAmmo();
    }
}
