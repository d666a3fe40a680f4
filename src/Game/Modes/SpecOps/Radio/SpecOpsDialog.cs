/*
 * Turns events of the mission into radio messages, choosing speaker, portrait and words by the
 * attackers' team and by day or night. The event methods build a sequence of lines and hand it to
 * PlayDialog, directly or through PlayDialogOfMap, which drops it while the HUD is hidden.
 * PlayDialog refuses a sequence while ordersAction runs or muteAllDialog is set; otherwise it
 * stops the current one. A method that protects its own message must therefore play it first and
 * set the lock afterwards. Update adds the calls for which it watches the bots itself.
 */
using static Game.SpecOpsLines;

namespace Game;

/// <summary>
/// The radio calls of a mission, spoken by headquarters, the lookout, the squad and the pilot. A new call interrupts the one before, except
/// while orders are given.
/// </summary>
public sealed partial class SpecOpsDialog
{
    /// <summary>
    /// Seconds for which a line stays before the next one follows or the dialog is hidden.
    /// </summary>
    private const float SHORT = 4, LONG = 6;

    private readonly SpecOpsMode specOps;
    private readonly bool playerIsBlue;
    private readonly string hqNeutral, hqFrown, eyes, exfilActor;
    /// <summary>
    /// Not readonly like the portraits above, because UseCustomSkinPortraits replaces them after
    /// construction.
    /// </summary>
    private string actorNeutral, actorFrown, actorGrin;
    /// <summary>
    /// Kept so that PlayDialog can stop the message still running before it starts the next.
    /// </summary>
    private Routine? currentDialog;
    /// <summary>Whether all further calls are suppressed, because the mission has ended and its last words must not be interrupted.</summary>
    private bool muteAllDialog;
    private bool reportedTakingFire;
    /// <summary>The time for which orders from headquarters must not be interrupted by other calls.</summary>
    private TimedAction ordersAction = new(LONG);

    /// <summary>
    /// Team and time of day are read once, here, so both must be settled before the dialog is made.
    /// </summary>
    public SpecOpsDialog(SpecOpsMode specOps)
    {
        this.specOps = specOps;
        playerIsBlue = specOps.attackingTeam == 0;
        var night = SpecOpsMode.IsNight;
        (actorNeutral, actorFrown, actorGrin) = !playerIsBlue ? (GRUNT_ACTOR_RED_NEUTRAL, GRUNT_ACTOR_RED_FROWN, GRUNT_ACTOR_RED_GRIN)
            : night ? (GRUNT_ACTOR_TALON_NIGHT, GRUNT_ACTOR_TALON_NIGHT, GRUNT_ACTOR_TALON_NIGHT) : (GRUNT_ACTOR_TALON, GRUNT_ACTOR_TALON, GRUNT_ACTOR_TALON);
        (hqNeutral, hqFrown, exfilActor) = playerIsBlue ? (HQ_ACTOR_NEUTRAL, HQ_ACTOR_FROWN, EXFIL_ACTOR_BLUE) : (HQ_ACTOR_RED, HQ_ACTOR_RED, EXFIL_ACTOR_RED);
        eyes = night ? EYES_ACTOR_NVG : EYES_ACTOR;
    }

    /// <summary>Shows the squad's own clothes on its portraits.</summary>
    public void UseCustomSkinPortraits()
    {
        RuntimePortraitGenerator.RenderDatabaseTeamPortrait(specOps.attackingTeam);
        // One picture serves for all three moods, so a frown or grin no longer shows on the
        // squad's portraits.
        actorNeutral = actorFrown = actorGrin = RuntimePortraitGenerator.POSE_NAMES[specOps.attackingTeam];
    }

    public void OnPlayerAssumesControl()
    {
        PlayDialog(Say(playerIsBlue ? HQ_START_LINES_BLUE : HQ_START_LINES_RED, after: 1));
        // Started after PlayDialog, which would otherwise refuse the very orders that this time
        // protects.
        ordersAction.StartLifetime(SpecOpsMode.INTRO_TIME);
    }

    /// <summary>
    /// The pause of one second belongs to the new message: whatever was being said is cut off at
    /// once, not after it.
    /// </summary>
    public void OnC4Planted() => PlayDialog(Say(actorNeutral, PickOne(C4_PLANTED_LINES), after: 1));
    public void OnC4OrderCannotComply() => PlayDialog(Say(actorNeutral, GameManager.Localized("不行，炸药已经放好了！", "Negative, explosives are already planted!"), after: 1));
    /// <summary>
    /// The words and the speaker's name are settled at this call, not when the line is shown, so a
    /// mate who dies in between is still named.
    /// </summary>
    public void OnPatrolNeutralized(SpecOpsPatrol patrol) => PlayDialogOfMap(Report(PickOne(PATROL_NEUTRALIZED_LINES), TalonName));
    public void OnAssassinationTargetIdentified() => PlayDialog(Say(EYES_ACTOR_ALT, GameManager.Localized("那就是目标军官。", "That's the target officer."), EYES_OVERRIDE_NAME));
    public void OnEnemiesStartRoaming(SpawnPoint spawn) => PlayDialogOfMap(Say(eyes, PickOne(ENEMY_SQUAD_STARTS_ROAMING_LINES).With(Name(spawn)), EYES_OVERRIDE_NAME, LONG));
    public void OnExfiltrationTouchdown() => PlayDialog(Say(exfilActor, GameManager.Localized("运输机正在着陆！", "Airlift is touching down now!"), "PILOT", LONG));
    public void OnExfiltrationVictory() => PlayDialog(Say(playerIsBlue ? EXFIL_VICTORY_BLUE : EXFIL_VICTORY_RED));
    public void PlayAreaClearDialog(SpawnPoint spawn) => PlayDialogOfMap(Say(actorGrin, PickOne(AREA_CLEAR_LINES).With(Name(spawn))));

    public void OnScenarioCompleted(SpecOpsScenario scenario)
    {
        var place = Name(scenario.spawn);
        // Scenarios of none of the three named types fall to the last case, which speaks of
        // targets blown up at the place. Each report takes two lines of 4 seconds, the squad's and
        // the answer from headquarters.
        PlayDialogOfMap(scenario switch
        {
            ClearScenario => Report(GameManager.Localized($"我们拿下了{place}！", $"We have secured {place}!"), TalonName),
            DestroyScenario => Report(GameManager.Localized("我们摧毁了目标车辆！", "We took out the target vehicle!")),
            AssassinateScenario => Report(GameManager.Localized("我们除掉了目标军官！", "We neutralized the target officer!")),
            _ => Report(GameManager.Localized($"我们炸毁了{place}的目标！", $"We destroyed the targets at {place}!")),
        });
    }

    public void OnPatrolInvestigating(SpecOpsPatrol patrol)
    {
        // Null for a patrol on foot, which selects the wording without a vehicle. The patrol must
        // have been spawned, since the name is read through its squad.
        var vehicle = VehicleName(patrol);
        if (playerIsBlue)
            PlayDialogOfMap(Say(eyes, vehicle is null ? GameManager.Localized("那发照明弹引来了附近的巡逻队。", "That flare attracted a nearby patrol.")
                : GameManager.Localized($"那发照明弹引来了附近的{vehicle}。", $"That flare attracted a nearby {vehicle}."), EYES_OVERRIDE_NAME, LONG));
    }

    public void OnMultiplePatrolsInvestigating()
    {
        // Names no place or single patrol, so it goes through PlayDialog and is heard with a
        // hidden HUD, too.
        if (playerIsBlue)
            PlayDialog(Say(eyes, GameManager.Localized("注意，那发照明弹引来了好几支巡逻队！", "Heads up, that flare attracted multiple patrols!"), EYES_OVERRIDE_NAME, LONG));
    }

    public void OnIncomingPatrol(SpecOpsPatrol patrol) =>
        PlayDialogOfMap(Say(eyes, VehicleName(patrol) is { } vehicle ? PickOne(INCOMING_VEHICLE_PATROL_LINES).With(vehicle) : PickOne(INCOMING_INFANTRY_PATROL_LINES), EYES_OVERRIDE_NAME, LONG));

    public void OnExfiltrationStart(SpawnPoint spawn)
    {
        // Lifts the protection of earlier orders, such as those of the intro; otherwise this
        // message would be refused if the squad finished quickly.
        ordersAction.Stop();
        PlayDialogOfMap(Exchange(
            (actorNeutral, GameManager.Localized("所有目标完成，请求撤离！", "All objectives completed, requesting Exfil!"), TalonName, SHORT),
            (hqFrown, GameManager.Localized($"前往{Name(spawn)}的着陆区。\n直升机已经出发。", $"Get to the landing zone at {Name(spawn)}.\nWe have a helicopter inbound."), "", LONG)));
        // SHORT + LONG is 10 seconds, exactly the length of the two lines above. The time also
        // runs when the hidden HUD has kept them from being played, and other calls are held back
        // just the same.
        ordersAction.StartLifetime(SHORT + LONG);
    }

    public void OnVictory()
    {
        ordersAction.Stop();
        PlayDialog(Exchange(
            (actorGrin, GameManager.Localized("所有目标完成！我们步行撤离。", "All objectives completed! We are exfiltrating on foot."), "", LONG),
            (hqNeutral, playerIsBlue ? GameManager.Localized("指挥部收到。完美无缺，TALON！", "HQ copies all. Flawless work TALON!")
                : GameManager.Localized("好极了。也许我该给你升职……", "Splendid. Maybe I should give you a promotion..."), "", LONG)));
        // Only after PlayDialog, which would refuse the victory message if this were set. A later
        // call to OnPlayerDied then stays silent.
        muteAllDialog = true;
    }

    public void OnPlayerDied()
    {
        ordersAction.Stop();
        // With nobody left to report the loss, headquarters speaks alone after a silence of 3
        // seconds. Otherwise the first living mate reports it and headquarters answers.
        if (specOps.AllAttackersDead())
            PlayDialog(Exchange(3, (hqFrown, PickOne(playerIsBlue ? TEAM_WIPE_LINES : TEAM_WIPE_LINES_RED), "", 7)));
        else
            PlayDialog(Exchange(
                (actorFrown, GameManager.Localized($"有人倒下了！我们失去了{specOps.attackerActors[0].name}！", $"Man down, man down! We lost {specOps.attackerActors[0].name}!"), TalonName, SHORT),
                (hqFrown, PickOne(playerIsBlue ? PLAYER_DOWN_LINES : PLAYER_DOWN_LINES_RED), "", LONG)));
        // Set last for the same reason as in OnVictory: the message above has to get through
        // first.
        muteAllDialog = true;
    }

    /// <summary>
    /// Starts the radio calls that report what the squad notices: a guarded place, when its guards are first seen, and the first shots at the
    /// squad.
    /// </summary>
    public void Update()
    {
        if (!ordersAction.TrueDone())
            return;     // nobody would hear it
        foreach (var bot in specOps.attackerSquad.aiMembers)
            if (bot.HasSpottedTarget())
            {
                if (bot.GetTarget() is not { IsAlive: true } target || target.controller.GetSquad()?.order is not { } order)
                    return;
                // Only guards with a base patrol order at the place of a scenario count. For other
                // enemies, and for places already reported, the search goes on with the next bot.
                if (order.type != Order.OrderType.PatrolBase || !specOps.scenarioAtSpawn.TryGetValue(order.source, out var scenario) || scenario.defenderSpottedByAttackers)
                    continue;
                // Set even if the hidden HUD then suppresses the message, so each place gets one
                // attempt and is not reported late.
                scenario.defenderSpottedByAttackers = true;
                PlayDialogOfMap(Say(actorNeutral, PickOne(DEFENDERS_SPOTTED_LINES).With(Name(order.source))));
                // Ends this update after one report, since another one would cut it off at once.
                return;
            }
            else if (!reportedTakingFire && bot.IsTakingFire())
            {
                // Makes this a single report for the whole squad, whichever bot comes under fire
                // first. A bot that has spotted a target is not asked, as this is the other
                // branch.
                reportedTakingFire = true;
                var report = (actorFrown, GameManager.Localized("我们遭到射击！", "We are taking fire!"), TalonName, SHORT);
                // The blue squad gets an answer from headquarters, while the red one only hears
                // its own report.
                PlayDialog(playerIsBlue ? Exchange(report, (hqFrown, PickOne(HQ_SUPPORTIVE_RESPONSES), "", SHORT)) : Exchange(report));
            }
    }
}
