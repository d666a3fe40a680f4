namespace Game;

/// <summary>Somebody speaks to the player on the radio. Who begins later cuts the others short; the mission goes on all the same.</summary>
public sealed class RadioCall : TriggeredComponent
{
    public sealed class Line
    {
        /// <summary>Whose face is seen, by its name among the portraits.</summary>
        public string pose = "";
        /// <summary>Empty for the name that belongs to the face. "comrade" is whoever of the player's men still lives; without one the line is left out.</summary>
        public string name = "";
        public string cn = "", en = "";
        /// <summary>Seconds until the next line.</summary>
        public float duration = 5;
    }

    private const string COMRADE = "comrade";

    public List<Line> lines = [];
    /// <summary>Called after the last line.</summary>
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
