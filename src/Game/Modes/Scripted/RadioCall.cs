namespace Game;

/// <summary>
/// A call on the radio, in which somebody speaks to the player. If another call begins meanwhile, the rest of this one is not shown, but
/// the trigger that <c>then</c> names is still called at its end.
/// </summary>
public sealed class RadioCall : TriggeredComponent
{
    public sealed class Line
    {
        /// <summary>The speaker's face, by its name among the portraits.</summary>
        public string pose = "";
        /// <summary>
        /// The speaker's name; if empty, the name that belongs to the portrait is used. "comrade" stands for one of the player's men who is
        /// still alive; if there is none, the line is skipped.
        /// </summary>
        public string name = "";
        public string cn = "", en = "";
        /// <summary>Seconds until the next line.</summary>
        public float duration = 5;
    }

    private const string COMRADE = "comrade";

    public List<Line> lines = [];
    /// <summary>The trigger to call after the last line, for other components of the mission that wait for it.</summary>
    public string then = "";
    private static ScriptedMode Mission => (ScriptedMode)GameModeBase.instance!;

    protected override void OnTrigger(int triggerIndex)
    {
        Mission.speaker = this;
        Run(Speak());
    }

    private IEnumerator<Wait> Speak()
    {
        foreach (var line in lines)
        {
            if ((line.name == COMRADE ? LivingComrade() : multiLangConst.GetValue(line.name)) is not { } name)
                continue;
            if (Mission.speaker == this)
                IngameDialog.PrintActorText(line.pose, GameManager.Localized(line.cn, line.en), Letters.Capitals(name));
            yield return Wait.Seconds(line.duration);
        }
        if (Mission.speaker == this)
            IngameDialog.Hide();
        ScriptedMode.Trigger(then);
    }

    private static string? LivingComrade() =>
        FpsActorController.instance!.playerSquad?.aiMembers.Find(static mate => !mate.actor.isInvulnerable) is { IsAlive: true } mate ? mate.actor.name : null;
}
