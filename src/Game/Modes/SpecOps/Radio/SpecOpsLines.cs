/*
 * Keeps the radio texts as static tables in two shapes. DialogLine arrays are whole conversations,
 * read from first to last, with a speaker and a time for each line. Phrase arrays are pools of
 * alternatives for a single call, which carry neither speaker nor time. Each Phrase takes the
 * Chinese text first and the English second, and both must use the same placeholders. Nothing here
 * picks, formats or times a line, so a new entry has to fit the same moment and the same argument
 * as its neighbours.
 */
namespace Game;

/// <summary>The texts of all radio calls in a mission. {0} stands for a place or a vehicle.</summary>
public static class SpecOpsLines
{
    /// <summary>One line of a conversation over the radio.</summary>
    /// <param name="actor">The speaker's portrait.</param>
    /// <param name="overrideName">The speaker's name; empty for the one that belongs to the portrait.</param>
    /// <param name="duration">Seconds until the next line.</param>
    public readonly record struct DialogLine(string actor, Phrase text, string overrideName, float duration);

    /// <summary>
    /// All but the last are portrait keys for DialogLine.actor; EYES_OVERRIDE_NAME is a speaker's
    /// name and belongs in overrideName. Two constants may share a key: EXFIL_ACTOR_RED and
    /// GRUNT_ACTOR_RED_NEUTRAL are both "p gruntred", so a change to that portrait must cover both.
    /// </summary>
    public const string GRUNT_ACTOR_TALON = "p talon", GRUNT_ACTOR_TALON_NIGHT = "p talon nvg", GRUNT_ACTOR_RED_NEUTRAL = "p gruntred", GRUNT_ACTOR_RED_FROWN = "p gruntred frown",
        GRUNT_ACTOR_RED_GRIN = "p gruntred grin", HQ_ACTOR_NEUTRAL = "p advisor", HQ_ACTOR_FROWN = "p advisor tense", HQ_ACTOR_RED = "p unknown", EXFIL_ACTOR_BLUE = "p grunt",
        EXFIL_ACTOR_RED = "p gruntred", EYES_ACTOR = "p gal", EYES_ACTOR_NVG = "p gal nvg", EYES_ACTOR_ALT = "p gal intel", EYES_OVERRIDE_NAME = "EYES";

    /// <summary>
    /// The order matters, because the lines answer each other. The durations add up to 6 + 3 + 6 +
    /// 6 + 4 + 4 = 29 seconds. Only the scout's line passes a name of its own.
    /// </summary>
    public static readonly DialogLine[] HQ_START_LINES_BLUE =
    [
        new(HQ_ACTOR_NEUTRAL, new("TALON，任务开始。今天有一名侦察员支援你们。", "TALON, the mission is go. Today's operation is supported by a recon operator."), "", 6),
        new(HQ_ACTOR_FROWN, new("EYES，听到请回答。", "EYES, do you read?"), "", 3),
        new(EYES_ACTOR, new("我已就位，看得到 TALON。", "I'm in position with eyes on TALON."), EYES_OVERRIDE_NAME, 6),
        new(HQ_ACTOR_NEUTRAL, new("很好！\nEYES 会随时通报敌军动向。", "Great!\nEYES will be relaying enemy movement."), "", 6),
        new(HQ_ACTOR_NEUTRAL, new("今天你们占得先机。", "That should give you an edge today."), "", 4),
        new(HQ_ACTOR_NEUTRAL, new("祝各位好运！", "Good luck team!"), "", 4),
    ];
    /// <summary>
    /// A single line still sits in an array, so it has the same shape as the blue briefing.
    /// </summary>
    public static readonly DialogLine[] HQ_START_LINES_RED = [new(HQ_ACTOR_RED, new("动作要快，别出声。", "Move swiftly and quietly."), "", 6)];
    /// <summary>
    /// The soldier reports for 6 seconds and headquarters answers for 4, so the exchange takes 10
    /// seconds.
    /// </summary>
    public static readonly DialogLine[] EXFIL_VICTORY_BLUE =
    [
        new(EXFIL_ACTOR_BLUE, new("指挥部，TALON 已登机，正在撤离危险区！", "HQ, TALON is on board. Leaving the danger zone now!"), "", 6),
        new(HQ_ACTOR_NEUTRAL, new("干得漂亮，TALON！", "Excellent work TALON!"), "", 4),
    ];
    public static readonly DialogLine[] EXFIL_VICTORY_RED =
    [
        new(EXFIL_ACTOR_RED, new("小队已登机，正在返航！", "Team is on board, returning to base!"), "", 6), new(HQ_ACTOR_RED, new("好极了。", "Splendid."), "", 4),
    ];

    /// <summary>
    /// Entries here and in the supportive pool address TALON by name, so they suit the blue side
    /// only; the red pool names no squad.
    /// </summary>
    public static readonly Phrase[] HQ_POSITIVE_RESPONSES = [new("干得好，继续！", "Great job, keep it up!"), new("漂亮！", "Nice one team!"), new("保持下去，TALON！", "Keep it up, TALON!")];
    public static readonly Phrase[] HQ_SUPPORTIVE_RESPONSES = [new("你们能行，TALON！", "You can do it, TALON!"), new("把头低下！", "Keep your heads down!")];
    public static readonly Phrase[] HQ_POSITIVE_RESPONSES_RED = [new("指挥部收到。", "HQ copies all."), new("明白。", "Affirmative."), new("收到。", "Roger."), new("好极了。", "Splendid.")];
    /// <summary>
    /// The pool is mixed: the first and last entries name the place, the others do not.
    /// string.Format ignores an argument without a placeholder, so the place can be supplied
    /// whichever entry is picked.
    /// </summary>
    public static readonly Phrase[] AREA_CLEAR_LINES =
    [
        new("{0}已肃清！", "{0} is clear!"), new("这一带已肃清！", "The area is clear!"), new("区域安全。", "Area secured."), new("肃清！", "Clear!"),
        new("{0}的目标已全部清除。", "All targets neutralized at {0}."),
    ];
    public static readonly Phrase[] PATROL_NEUTRALIZED_LINES =
        [new("敌方巡逻队已消灭！", "Enemy patrol has been neutralized!"), new("那支巡逻队没了。", "Enemy patrol is no more."), new("我们消灭了一支巡逻队。", "We neutralized an enemy patrol.")];
    /// <summary>
    /// The last entry has no {0}, and its two hundred metres are fixed text, not a measured
    /// distance.
    /// </summary>
    public static readonly Phrase[] DEFENDERS_SPOTTED_LINES =
    [
        new("我看到{0}有目标。", "I see targets at {0}."), new("{0}那边有动静。", "I've got movement over at {0}."), new("在{0}发现目标。", "Targets spotted at {0}."),
        new("正在观察{0}，有多个目标。", "Looking at {0}, got multiple targets."), new("盯住目标了，在{0}。", "Eyes on targets, {0}."), new("敌兵，正前方二百米！", "Enemy Man, 200 meters, front!"),
    ];
    public static readonly Phrase[] PLAYER_DOWN_LINES = [new("不……该死！\nTALON，撤退，重新集结！", "No... Damnit!\nFall back TALON, we need to regroup!")];
    public static readonly Phrase[] PLAYER_DOWN_LINES_RED = [new("守住阵地，士兵们，这一仗必须打完。", "Stand your ground soldiers, we need to finish this fight.")];
    public static readonly Phrase[] TEAM_WIPE_LINES = [new("TALON？TALON，请回答……\nTAAAALOOOOOOOOOON！", "TALON? Come in TALON...\nTAAAALOOOOOOOOOON!")];
    public static readonly Phrase[] TEAM_WIPE_LINES_RED = [new("……\n我不该派他们去。", "...\nI should never have sent them in.")];
    /// <summary>
    /// The timer's value is put into the third entry when the static fields are initialised, so no
    /// {0} remains to be filled. DestroyScenario's marker shows the same constant, which keeps both
    /// figures equal.
    /// </summary>
    public static readonly Phrase[] C4_PLANTED_LINES =
    [
        new("炸药已安放，快离开！", "Explosive planted, get clear!"), new("准备看烟花吧！", "Get ready for some fireworks!"),
        new($"{SpecOpsMode.SABOTAGE_VEHICLE_C4_TIMER} 秒后起爆……", $"{SpecOpsMode.SABOTAGE_VEHICLE_C4_TIMER} seconds to detonation..."), new("快走，要炸了！", "Get out of there it's gonna blow!"),
    ];
    public static readonly Phrase[] INCOMING_INFANTRY_PATROL_LINES =
    [
        new("有敌方巡逻队朝你们来了。", "Eyes on enemy patrol heading your way."), new("趴下，有巡逻队接近。", "Lay low, you've got an incoming patrol."),
        new("找掩护，敌方巡逻队正在接近。", "Get to cover, you've got an incoming enemy patrol."),
    ];
    /// <summary>
    /// Here {0} is the vehicle. In English a fixed word stands between article and name, as in "an
    /// inbound {0}", so names with any first letter fit and must come without an article.
    /// </summary>
    public static readonly Phrase[] INCOMING_VEHICLE_PATROL_LINES =
    [
        new("有{0}朝你们开来。", "You have an inbound {0}."), new("睁大眼睛，附近有{0}在巡逻。", "Eyes open, a nearby {0} is patrolling the area."),
        new("低下身子，{0}正在接近。", "Stay low, eyes on incoming {0}."), new("注意，{0}朝你们来了。", "Heads up, you have an incoming {0}."),
    ];
    /// <summary>
    /// Here {0} is the place the guards leave, as happens when SpecOpsScenario.Roam sends them off
    /// to search.
    /// </summary>
    public static readonly Phrase[] ENEMY_SQUAD_STARTS_ROAMING_LINES =
        [new("{0}的敌军正在离开岗位。", "The enemy squad at {0} are leaving their posts."), new("我看到敌兵离开{0}，他们在找你们。", "I see enemy soldier leaving {0}, they are looking for you.")];
}
