/*
 * Briefs the player after he has confirmed his first loadout, in a routine started once the
 * respawn waves are scheduled. The value of stage picks the path: −1 shows just the goal, an index
 * into stories shows that part line by line and then the stage message, and other values show the
 * stage message after one pause. The paths then join at the countdown, which is left out if the
 * match is already ending.
 */
namespace Game;

/// <summary>The messages with which headquarters tells the player what to do when he has spawned.</summary>
public sealed partial class PointMatch
{
    /// <summary>
    /// PAUSE must stay the longer: with these values 1.5 seconds lie between the end of one story
    /// line and the start of the next.
    /// </summary>
    private const float MESSAGE_TIME = 3.5f, PAUSE = 5;

    private static readonly Phrase goal = new("佔領所有據點獲得勝利", "Capture all points to win");
    private static readonly Phrase[][] stories =
    [
        [new("士兵們，我們必須拿下這片山地！", "Soldiers, we have to take this mountain！"),
            new("佔領這片區域並逐步向前推進！", "Take this area and move on！")],
        [new("敵軍已經撤退，我們已經成功佔領關鍵區域！", "The enemy has retreated and we have successfully captured key areas！"),
            new("我方勢如破竹，繼續推進，拿下前方據點！", "We're on our way! Keep pushing! Take the forward positions！")],
        [new("我方已經掌控多數區域，敵人已經山窮水盡！", "We're on our way! Keep pushing! Take the forward positions!"),
            new("加油士兵，向敵軍大本營發起最後衝鋒！", "Come on, soldiers! Make a final charge to the enemy stronghold!")],
    ];

    /// <summary>The part of the story that headquarters tells in this match, counted from 0; −1 for a match without a story.</summary>
    public int stage;

    public override void PlayerAcceptedLoadoutFirstTime()
    {
        base.PlayerAcceptedLoadoutFirstTime();
        Run(Brief());
    }

    /// <summary>Shows nothing, because headquarters has already told the player where to go.</summary>
    protected override void SendOff(SpawnPoint goal) { }

    private IEnumerator<Wait> Brief()
    {
        if (stage == -1)
        {
            Tell(Text(goal), isStory: false);
        }
        else
        {
            // Keeps the index within stories. Stage 3, for example, has no story, so it waits 5
            // seconds and is then announced as stage 4.
            if (stage < 0 || stage >= stories.Length)
                yield return Wait.Seconds(PAUSE);
            else
                foreach (var line in stories[stage])
                {
                    Tell(Text(line), isStory: true);
                    yield return Wait.Seconds(PAUSE);
                }
            Tell(StageMessage(stage), isStory: false);
        }
        // A story of two lines takes 10 seconds, and the match may have been decided meanwhile.
        if (GameManager.stage >= MatchStage.Ending)
            yield break;
        OverlayUi.OverlayAction(5);
        OverlayUi.ShowCountDownText();
    }

    internal static string StageMessage(int stage) =>
        Text(new("第", "The")) + (stage + 1) + Text(new("阶段 佔領所有據點獲得勝利", "Stage capture all points to win"));

    private static string Text(Phrase message) => multiLangConst.GetValue(message);

    private static void Tell(string text, bool isStory)
    {
        // Set for each message, or the goal after a story would keep the story's flag.
        if (OverlayUi.instance)
            OverlayUi.instance.isText = isStory;
        OverlayUi.ShowOverlayText(text, MESSAGE_TIME);
    }
}
