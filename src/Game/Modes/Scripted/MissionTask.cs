namespace Game;

/// <summary>
/// Something that the player has to do, with a marker at its place. The task appears when the first of its triggers is called, and is completed
/// when one of the others is.
/// </summary>
public sealed class MissionTask : TriggeredComponent
{
    public string cn = "", en = "";
    /// <summary>How many seconds the player must hold out, for tasks that require nothing else; 0 for all others. The time left is shown.</summary>
    public float seconds;
    /// <summary>The trigger to call when the player has held out for that long.</summary>
    public string then = "";
    private ObjectiveEntry? entry;
    private bool isDone;

    protected override void OnTrigger(int triggerIndex)
    {
        if (triggerIndex > 0)
            StrikeOut();
        else if (!entry && !isDone)
            Run(Show());
    }

    private IEnumerator<Wait> Show()
    {
        var text = GameManager.Localized(cn, en);
        entry = ObjectiveUi.CreateObjective(text, Transform.Position);
        ScoreboardUi.activeScoreboardType = ScoreboardUi.ActiveScoreboardUI.Objective;
        for (var left = (int)seconds; left > 0 && !isDone; left--)
        {
            entry.SetText($"{text} {IngameUi.TimeText(left)}");
            yield return Wait.Seconds(1);
        }
        if (seconds == 0 || isDone)
            yield break;
        entry.SetText(text);
        StrikeOut();
        ScriptedMode.Trigger(then);
    }

    private void StrikeOut()
    {
        isDone = true;
        if (entry)
            entry.SetCompleted();
    }
}
