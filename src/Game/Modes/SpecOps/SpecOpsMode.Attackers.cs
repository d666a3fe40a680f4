/*
 * Brings the squad into the mission and then manages how visible and alert it is. Accepting the
 * loadout starts PlayerSpawnSequence, which may show the opening scene, then spawns everyone, and
 * only then marks the game as running. CreateAttackerTeam must come first, because spawning and
 * updating both walk through attackerActors. It also fills the table of timestamps that
 * UpdateAttackers reads to calm mates down. When spectating there is no player in the squad, and
 * each step has a branch for that.
 */
using static Game.KestinInput;
using static Game.WeaponManager.WeaponEntry;

namespace Game;

/// <summary>The squad: who belongs to it, its opening scene, and how it stays hidden.</summary>
public sealed partial class SpecOpsMode
{
    /// <summary>
    /// {0} is the member's index plus one, so the player is TALON-1 or TOLVAN-1. The rifle's name
    /// is compared with the player's choice and also used to look the weapon up, so it must match
    /// the weapon's entry exactly.
    /// </summary>
    public const string TEAM_NAME_BLUE = "TALON-{0}", TEAM_NAME_RED = "TOLVAN-{0}", PATRIOT_SPEC_OPS_NAME = "PATRIOT TAC";
    private const float INVISIBLE_RANGE_ORDERED = 15, INVISIBLE_RANGE_FOLLOWING = 40, AUTO_ATTACKER_REMOVE_ALERT_TIMEOUT = 20, AIM_OFFSET = 0.3f;
    private const float FORMATION_WIDTH = 2, FORMATION_DEPTH = 0.5f, MATE_DISTANCE = 1.3f;
    /// <summary>The number of the squad member who carries a weapon against armour.</summary>
    private const int ANTI_ARMOR_ATTACKER = 1;

    public LateTemplate? introCinematicPrefab;
    /// <summary>The squad's members, the player first.</summary>
    [State] public Actor[] attackerActors = [];
    /// <summary>
    /// Null until SpawnAttackers has run. With a player it is his own squad, not a new one.
    /// </summary>
    [State] public Squad attackerSquad = null!;
    /// <summary>
    /// Whether the player chose the rifle that the soldiers in the opening scene always carry. Only then is the scene shown, and the whole
    /// squad gets this rifle.
    /// </summary>
    [State] public bool forceUsePatriots;
    /// <summary>
    /// CreateAttackerTeam enters every bot, so UpdateAttackers can read its entry without checking.
    /// A bot added to the squad later would need an entry too.
    /// </summary>
    private readonly Dictionary<AiActorController, float> lastHadTargetTimestamp = [];

    public override void PlayerAcceptedLoadoutFirstTime()
    {
        forceUsePatriots = !GameManager.IsSpectating() && PlayersPrimary?.name == PATRIOT_SPEC_OPS_NAME;
        // This can only switch the scene off. The scene borrows the player's camera, which a
        // spectator does not have.
        canPlayIntroCutscene &= !GameManager.IsSpectating();
        Run(PlayerSpawnSequence());
    }

    private static WeaponManager.WeaponEntry? PlayersPrimary => GameManager.IsSpectating() ? null : FpsActorController.instance!.GetLoadout()?.primary;

    private void CreateAttackerTeam()
    {
        attackerActors = new Actor[nAttackers];
        for (var i = 0; i < nAttackers; i++)
        {
            // The player's actor already exists and is reused; when spectating, index 0 is a bot
            // like the rest.
            var isPlayer = i == 0 && !GameManager.IsSpectating();
            attackerActors[i] = isPlayer ? ActorManager.instance.player! : ActorManager.CreateAIActor(attackingTeam);
            if (!isPlayer)
                lastHadTargetTimestamp[(AiActorController)attackerActors[i].controller] = Clock.Time;
        }
    }

    private IEnumerator<Wait> PlayerSpawnSequence()
    {
        // If one condition fails, the squad spawns without any wait. Team 0 is the side that gets
        // the TALON names.
        if (canPlayIntroCutscene && forceUsePatriots && attackingTeam == 0 && introCinematicPrefab is not null)
        {
            var scene = introCinematicPrefab.Copy(null, attackerSpawnPosition, attackerSpawnRotation);
            foreach (var body in scene.GetAllInChildren<SkinnedRenderer>())
            {
                ActorManager.ApplyGlobalTeamSkin(body, attackingTeam);
                // Moves each body onto ground found within 2 metres above or below it; otherwise
                // it keeps the scene's height.
                if (Physics.Raycast(body.Transform.Position + 2 * Vector3.UnitY, -Vector3.UnitY, out var ground, 4, Masks.Ground))
                    body.Transform.Position = ground.Point;
            }
            foreach (var mate in scene.GetAllInChildren<Animator>())
                mate.SetInteger("stance", 1);       // kneeling
            FpsActorController.instance!.SetOverrideCamera(scene.GetInChildren<Camera>()!);
            EffectUi.FadeIn(EffectUi.FadeType.FullScreen, 1, Color.Black);
            // The waits last 2 + 17 + 3 = 22 seconds in full. A key press ends only the current
            // one, so skipping the whole scene takes three.
            yield return Wait.Routine(WaitForSecondsSkippable(2));
            if (IsNight)
                EffectUi.FadeIn(EffectUi.FadeType.FullScreen, 0.3f, Color.Black);
            yield return Wait.Routine(WaitForSecondsSkippable(17));
            // The fade takes 2 of the 3 seconds waited, so if the wait is not skipped the screen
            // is black when the camera changes.
            EffectUi.FadeOut(EffectUi.FadeType.FullScreen, 2, Color.Black);
            yield return Wait.Routine(WaitForSecondsSkippable(3));
            // The override camera belongs to the scene, so it must be given up before the scene is
            // destroyed.
            FpsActorController.instance.CancelOverrideCamera();
            scene.Destroy();
            EffectUi.FadeIn(EffectUi.FadeType.FullScreen, SCREEN_OPENS_TIME, Color.Black);
        }
        // Creates attackerSquad, so it has to finish before the game is marked as running.
        SpawnAttackers();
        gameIsRunning = true;
        dialog.OnPlayerAssumesControl();
        introAction.Start();
    }

    private Routine WaitForSecondsSkippable(float time)
    {
        var end = Clock.Time + time;
        return Run(Skippable());

        IEnumerator<Wait> Skippable()
        {
            yield return Wait.Frame;        // the key that ended the last wait is still down in this frame
            while (Clock.Time < end && !GetButtonDown(KeyBinds.Fire) && !GetButtonDown(KeyBinds.Jump) && !GetButtonDown(KeyBinds.OpenLoadout))
                yield return Wait.Frame;
        }
    }

    private void SpawnAttackers()
    {
        // The player's primary weapon decides for all the bots; without one the comparison is
        // false and they equip normally.
        var isStealthy = PlayersPrimary?.type == LoadoutType.Stealth;
        // The ray reaches from 2 above the spawn position to 6 below it; if it finds no ground,
        // the position is used as it is.
        var place = Physics.Raycast(attackerSpawnPosition + 2 * Vector3.UnitY, -Vector3.UnitY, out var ground, 8, Masks.Ground) ? ground.Point : attackerSpawnPosition;
        for (var i = 0; i < attackerActors.Length; i++)
        {
            var actor = attackerActors[i];
            // The player gets null here, since Equip handles bots only.
            var loadout = actor.controller is AiActorController { IsAlive: true } bot ? Equip(bot, i, isStealthy) : null;
            actor.SpawnAt(i == 0 ? place : PlaceBehind(place, i), attackerSpawnRotation, loadout);
            actor.name = string.Format(attackingTeam == 0 ? TEAM_NAME_BLUE : TEAM_NAME_RED, i + 1);
            actor.hasHeroArmor = true;
        }
        if (GameManager.IsSpectating())
        {
            attackerSquad = new Squad(attackerActors, ActorManager.RandomSpawnPointForTeam(attackingTeam), timeUntilReady: 1) { allowRequestNewOrders = false };
        }
        else
        {
            attackerSquad = FpsActorController.instance!.playerSquad!;
            // Index 0 is the player, whose squad this is, so only the others are added.
            foreach (var actor in attackerActors.Skip(1))
                attackerSquad.AddMember(actor.controller);
        }
        // A squad without a player has nobody to tell it when to begin.
        attackerSquad.engagement = GameManager.IsSpectating() ? Squad.EngagementType.FireAtWill : Squad.EngagementType.OnlyAlerted;
        attackerSquad.SetFormationSize(FORMATION_WIDTH, FORMATION_DEPTH);
    }

    /// <summary>The place of a mate behind the player: two in a row, so that nobody stands in another or in front of the player's eyes.</summary>
    private Vector3 PlaceBehind(Vector3 first, int number)
    {
        // Odd and even numbers take opposite sides, and each mate stands 0.65 further back than
        // the one before: number 1 is 1.3 behind, number 2 is 1.95 and number 3 is 2.6.
        var offset = new Vector3(number % 2 == 0 ? MATE_DISTANCE : -MATE_DISTANCE, 0, -MATE_DISTANCE * (number + 1) / 2);
        // The wanted place is pulled to the nearest walkable point; where no node is found, the
        // mate shares the first man's place.
        var place = NodeAt(first + Vector3.Transform(offset, attackerSpawnRotation))?.ClosestPoint(first + Vector3.Transform(offset, attackerSpawnRotation)) ?? first;
        return Physics.Raycast(place + 2 * Vector3.UnitY, -Vector3.UnitY, out var ground, 4, Masks.Ground) ? ground.Point : place;
    }

    private WeaponManager.LoadoutSet Equip(AiActorController bot, int number, bool isStealthy)
    {
        bot.SetNotAlert(limitSpeed: false);
        (bot.modifier.ignoreFovCheck, bot.modifier.aquireTargetAimOffsetMultiplier) = (true, AIM_OFFSET);
        bot.loadoutStrategy.type = isStealthy ? LoadoutType.Stealth : LoadoutType.Normal;
        var loadout = bot.GetLoadout();
        if (number == ANTI_ARMOR_ATTACKER)
        {
            // The loadout has already been drawn with the earlier type, so this change affects
            // only the large gear chosen below; his other weapons still match the squad's.
            bot.loadoutStrategy.type = LoadoutType.AntiArmor;
            bot.actor.takesAllEquipment = true;
            loadout.gear2 = WeaponManager.GetAiWeaponLargeGear(bot.loadoutStrategy, attackingTeam);
        }
        // Comes last so that it replaces whichever primary was drawn, also for the man with the
        // anti-armour weapon.
        if (forceUsePatriots)
            loadout.primary = WeaponManager.GetWeaponEntryByName(PATRIOT_SPEC_OPS_NAME);
        return loadout;
    }

    /// <summary>Keeps mates who are close to the player as hidden as he is. A flare makes everybody around it visible.</summary>
    private void UpdateAttackers()
    {
        foreach (var actor in attackerActors)
        {
            // Written anew on every update, also for the dead, so the effect ends once the flare
            // is gone or the man leaves its range.
            actor.visibilityDistanceModifier = activeFlare && Vector3.Distance(activeFlare.Transform.Position, actor.Position()) < FLARE_INCREASE_VISIBILITY_RANGE ? FLARE_VISIBILITY_DISTANCE_MODIFIER : 0;
            if (actor.dead || actor.controller is not AiActorController { IsAlive: true } bot)
                continue;
            if (!GameManager.IsSpectating())
            {
                var range = bot.squad is { shouldFollow: true } && !bot.isDefaultMovementOverridden ? INVISIBLE_RANGE_FOLLOWING : INVISIBLE_RANGE_ORDERED;
                // Recomputed each time, so firing, taking a seat or falling behind ends the cover
                // at once. At 30 metres a following mate is ignored, but one sent somewhere by an
                // order is not.
                actor.isIgnored = !bot.JustFired() && !actor.IsSeated() && ActorManager.ActorDistanceToPlayer(actor) < range;
            }
            // Each sighting restarts the 20 seconds: a bot that last had a target at time 100
            // stays alert until just after 120.
            if (bot.HasSpottedTarget())
                lastHadTargetTimestamp[bot] = Clock.Time;
            else if (bot.isAlert && Clock.Time - lastHadTargetTimestamp[bot] > AUTO_ATTACKER_REMOVE_ALERT_TIMEOUT)
                bot.SetNotAlert(limitSpeed: false);
        }
    }
}
