namespace Game;

/// <summary>Lets a script set two armies of bots on each other in any scene with spawn points, and count who does what.</summary>
internal static class DirectedArmies
{
    /// <summary>Waves and squads, and no end: what all modes share. It remembers who stood about the longest while his order was open.</summary>
    private sealed class EndlessBattle : GameModeBase
    {
        public int longestRest;
        private readonly Dictionary<AiActorController, int> rests = [];

        protected override void OnStarted() => Schedule(nameof(Watch), Watch, 1, repeat: 1);

        private void Watch()
        {
            foreach (var mind in Minds)
            {
                // Who holds the place that he was sent to is not idle, however long the enemy holds out next door; nor who flies or is driven there.
                var isIdle = mind.squad is { order.type: Order.OrderType.Attack or Order.OrderType.Move } squad && !squad.IsInsideTargetOrderCaptureRadius() && mind.walking.IdleTime > 0
                    && !(mind.actor.IsPassenger() && mind.actor.seat!.vehicle!.HasDriver()) && !(mind.actor.seat && mind.actor.seat.vehicle is Aircraft);
                rests[mind] = isIdle ? rests.GetValueOrDefault(mind) + 1 : 0;
                longestRest = Math.Max(longestRest, rests[mind]);
            }
        }
    }

    /// <summary>"armies 30 30": each side gets the points that are its own by default, and its dead come back in waves.</summary>
    [Directed("armies")]
    internal static IEnumerator<float> Fight(int blue, int red)
    {
        var game = GameManager.instance;
        if (!game)
        {
            Startup.MakeServices();
            yield return 0;     // the services start, and with them the game's content
            game = GameManager.instance;
        }
        if (!game.ingame)
            StartWithoutMatch();
        if (GameModeBase.instance)
            GameModeBase.instance.Object.Destroy();
        var mode = new SceneObject("Armies").Add<EndlessBattle>();
        yield return 0;
        mode.SetupDefaultLevelLayout();
        OrderManager.instance!.StartGame();
        mode.SetupOrders();
        OrderManager.RefreshAllOrders();
        ActorManager.InitializeAiActors(blue, red);
        mode.ForceSpawnDeadActors();
        mode.StartRecurringSpawnWave();
    }

    /// <summary>The part of a match's start that soldiers need.</summary>
    private static void StartWithoutMatch()
    {
        GameManager.GameParameters().playerTeam = -1;
        WeaponManager.instance.SetupAiWeaponEntries(WeaponManager.instance.allWeapons);
        ActorManager.instance.StartGame();
        GameManager.OfLevel<SpawnPointNeighborManager>().StartGame();
        GameManager.OfLevel<CoverManager>().StartGame();
        GameManager.OfLevel<OrderManager>();
        var paths = GameManager.OfLevel<PathfindingManager>();
        paths.SetupGraphMasks();
        paths.FindClosestNavmeshesToSpawnPoints();
        GameManager.instance.ingame = true;
    }

    /// <summary>So many bots of a side fall at once: "losses 1 5".</summary>
    [Directed("losses")]
    private static void Fall(int team, int count)
    {
        foreach (var actor in ActorManager.AliveActorsOnTeam(team).FindAll(actor => actor.aiControlled).Take(count))
            actor.Die(default, null, isSilentKill: false);
    }

    [Directed("difficulty")]
    private static void Difficulty(int index) => AiActorController.LoadParameters(index);

    private static IEnumerable<AiActorController> Minds => !ActorManager.instance ? []
        : ActorManager.instance.aiActorControllers.OfType<AiActorController>().Where(mind => mind && !mind.actor.dead);

    [Reported("minds")]
    private static object? State => !ActorManager.instance ? null : new
    {
        alive = Minds.Count(),
        moving = Minds.Count(mind => mind.HasPath()),
        fighting = Minds.Count(mind => mind.HasSpottedTarget()),
        firing = Minds.Count(mind => mind.shooting.fire),
        inCover = Minds.Count(mind => mind.InCover()),
        leaders = Minds.Count(mind => mind.isSquadLeader),
        longestRest = GameModeBase.instance is EndlessBattle { IsAlive: true } battle ? battle.longestRest : 0,
        fallen = Minds.Count(mind => mind.actor.fallenOver),
        lost = Minds.Count(mind => !float.IsFinite(mind.actor.Position().LengthSquared())),
        ActorManager.instance.sweeps,
        boxes = Scenes.FindAll<SupplyBox>().Count,
        grenades = Scenes.FindAll<GrenadeProjectile>().Count(grenade => grenade.Enabled),
        squads = ActorManager.instance.squadsOnTeam.Sum(squads => squads.Count),
    };

    [Reported("squads")]
    private static Dictionary<string, object> Squads => !ActorManager.instance ? [] : ActorManager.instance.squadsOnTeam.SelectMany(squads => squads).ToDictionary(
        squad => squad.number.ToString(), squad => (object)new
        {
            squad.team, men = squad.members.Count, order = squad.CurrentOrderString(), formation = squad.formation.ToString(),
            position = squad.leader!.actor.Position(), squad.meanFollowerDistance,
            fighting = squad.aiMembers.Count(mind => mind.HasSpottedTarget()), inCover = squad.aiMembers.Count(mind => mind.InCover()),
        });
}
