namespace Game;

/// <summary>What is said on the radio of a mission. {0} stands for a place or a vehicle.</summary>
public static class SpecOpsLines
{
    /// <summary>In both languages.</summary>
    public readonly record struct Line(string English, string Chinese)
    {
        public override string ToString() => GameManager.Localized(Chinese, English);
        public string With(string name) => ToString().Replace("{0}", name, StringComparison.Ordinal);
    }

    /// <param name="actor">The pose of who speaks.</param>
    /// <param name="overrideName">Empty for the name that belongs to the pose.</param>
    /// <param name="duration">Seconds until the next line.</param>
    public readonly record struct DialogLine(string actor, Line text, string overrideName, float duration);

    public const string GRUNT_ACTOR_TALON = "p talon", GRUNT_ACTOR_TALON_NIGHT = "p talon nvg", GRUNT_ACTOR_RED_NEUTRAL = "p gruntred", GRUNT_ACTOR_RED_FROWN = "p gruntred frown",
        GRUNT_ACTOR_RED_GRIN = "p gruntred grin", HQ_ACTOR_NEUTRAL = "p advisor", HQ_ACTOR_FROWN = "p advisor tense", HQ_ACTOR_RED = "p unknown", EXFIL_ACTOR_BLUE = "p grunt",
        EXFIL_ACTOR_RED = "p gruntred", EYES_ACTOR = "p gal", EYES_ACTOR_NVG = "p gal nvg", EYES_ACTOR_ALT = "p gal intel", EYES_OVERRIDE_NAME = "EYES";

    public static readonly DialogLine[] HQ_START_LINES_BLUE =
    [
        new(HQ_ACTOR_NEUTRAL, new("TALON, the mission is go. Today's operation is supported by a recon operator.", "TALON，任务开始。今天有一名侦察员支援你们。"), "", 6),
        new(HQ_ACTOR_FROWN, new("EYES, do you read?", "EYES，听到请回答。"), "", 3),
        new(EYES_ACTOR, new("I'm in position with eyes on TALON.", "我已就位，看得到 TALON。"), EYES_OVERRIDE_NAME, 6),
        new(HQ_ACTOR_NEUTRAL, new("Great!\nEYES will be relaying enemy movement.", "很好！\nEYES 会随时通报敌军动向。"), "", 6),
        new(HQ_ACTOR_NEUTRAL, new("That should give you an edge today.", "今天你们占得先机。"), "", 4),
        new(HQ_ACTOR_NEUTRAL, new("Good luck team!", "祝各位好运！"), "", 4),
    ];
    public static readonly DialogLine[] HQ_START_LINES_RED = [new(HQ_ACTOR_RED, new("Move swiftly and quietly.", "动作要快，别出声。"), "", 6)];
    public static readonly DialogLine[] EXFIL_VICTORY_BLUE =
    [
        new(EXFIL_ACTOR_BLUE, new("HQ, TALON is on board. Leaving the danger zone now!", "指挥部，TALON 已登机，正在撤离危险区！"), "", 6),
        new(HQ_ACTOR_NEUTRAL, new("Excellent work TALON!", "干得漂亮，TALON！"), "", 4),
    ];
    public static readonly DialogLine[] EXFIL_VICTORY_RED =
    [
        new(EXFIL_ACTOR_RED, new("Team is on board, returning to base!", "小队已登机，正在返航！"), "", 6), new(HQ_ACTOR_RED, new("Splendid.", "好极了。"), "", 4),
    ];

    public static readonly Line[] HQ_POSITIVE_RESPONSES = [new("Great job, keep it up!", "干得好，继续！"), new("Nice one team!", "漂亮！"), new("Keep it up, TALON!", "保持下去，TALON！")];
    public static readonly Line[] HQ_SUPPORTIVE_RESPONSES = [new("You can do it, TALON!", "你们能行，TALON！"), new("Keep your heads down!", "把头低下！")];
    public static readonly Line[] HQ_POSITIVE_RESPONSES_RED = [new("HQ copies all.", "指挥部收到。"), new("Affirmative.", "明白。"), new("Roger.", "收到。"), new("Splendid.", "好极了。")];
    public static readonly Line[] AREA_CLEAR_LINES =
    [
        new("{0} is clear!", "{0}已肃清！"), new("The area is clear!", "这一带已肃清！"), new("Area secured.", "区域安全。"), new("Clear!", "肃清！"),
        new("All targets neutralized at {0}.", "{0}的目标已全部清除。"),
    ];
    public static readonly Line[] PATROL_NEUTRALIZED_LINES =
        [new("Enemy patrol has been neutralized!", "敌方巡逻队已消灭！"), new("Enemy patrol is no more.", "那支巡逻队没了。"), new("We neutralized an enemy patrol.", "我们消灭了一支巡逻队。")];
    public static readonly Line[] DEFENDERS_SPOTTED_LINES =
    [
        new("I see targets at {0}.", "我看到{0}有目标。"), new("I've got movement over at {0}.", "{0}那边有动静。"), new("Targets spotted at {0}.", "在{0}发现目标。"),
        new("Looking at {0}, got multiple targets.", "正在观察{0}，有多个目标。"), new("Eyes on targets, {0}.", "盯住目标了，在{0}。"), new("Enemy Man, 200 meters, front!", "敌兵，正前方二百米！"),
    ];
    public static readonly Line[] PLAYER_DOWN_LINES = [new("No... Damnit!\nFall back TALON, we need to regroup!", "不……该死！\nTALON，撤退，重新集结！")];
    public static readonly Line[] PLAYER_DOWN_LINES_RED = [new("Stand your ground soldiers, we need to finish this fight.", "守住阵地，士兵们，这一仗必须打完。")];
    public static readonly Line[] TEAM_WIPE_LINES = [new("TALON? Come in TALON...\nTAAAALOOOOOOOOOON!", "TALON？TALON，请回答……\nTAAAALOOOOOOOOOON！")];
    public static readonly Line[] TEAM_WIPE_LINES_RED = [new("...\nI should never have sent them in.", "……\n我不该派他们去。")];
    public static readonly Line[] C4_PLANTED_LINES =
    [
        new("Explosive planted, get clear!", "炸药已安放，快离开！"), new("Get ready for some fireworks!", "准备看烟花吧！"),
        new($"{SpecOpsMode.SABOTAGE_VEHICLE_C4_TIMER} seconds to detonation...", $"{SpecOpsMode.SABOTAGE_VEHICLE_C4_TIMER} 秒后起爆……"), new("Get out of there it's gonna blow!", "快走，要炸了！"),
    ];
    public static readonly Line[] INCOMING_INFANTRY_PATROL_LINES =
    [
        new("Eyes on enemy patrol heading your way.", "有敌方巡逻队朝你们来了。"), new("Lay low, you've got an incoming patrol.", "趴下，有巡逻队接近。"),
        new("Get to cover, you've got an incoming enemy patrol.", "找掩护，敌方巡逻队正在接近。"),
    ];
    public static readonly Line[] INCOMING_VEHICLE_PATROL_LINES =
    [
        new("You have an inbound {0}.", "有{0}朝你们开来。"), new("Eyes open, a nearby {0} is patrolling the area.", "睁大眼睛，附近有{0}在巡逻。"),
        new("Stay low, eyes on incoming {0}.", "低下身子，{0}正在接近。"), new("Heads up, you have an incoming {0}.", "注意，{0}朝你们来了。"),
    ];
    public static readonly Line[] ENEMY_SQUAD_STARTS_ROAMING_LINES =
        [new("The enemy squad at {0} are leaving their posts.", "{0}的敌军正在离开岗位。"), new("I see enemy soldier leaving {0}, they are looking for you.", "我看到敌兵离开{0}，他们在找你们。")];
}
