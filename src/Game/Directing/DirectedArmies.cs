namespace Game;

/// <summary>Lets a Director script set two armies of bots on each other in any scene with spawn points, and count who does what.</summary>
internal static class DirectedArmies
{
    /// <summary>
    /// A game mode with waves of reinforcements and squads, but without an end. It records the longest time that a soldier has stood idle although he
    /// had an order to carry out.
    /// </summary>
    private sealed class EndlessBattle : GameModeBase
    {
        public int longestRest;
        private readonly Dictionary<AiActorController, int> rests = [];

        protected override void OnStarted() => Schedule(nameof(Watch), Watch, 1, repeat: 1);

        private void Watch()
        {
            foreach (var mind in Minds)
            {
                // A soldier is not idle if he holds the place that he was sent to, however long the enemy holds out next door, or if somebody
                // flies or drives him there.
                var isIdle = mind.squad is { order.type: Order.OrderType.Attack or Order.OrderType.Move } squad && !squad.IsInsideTargetOrderCaptureRadius() && mind.walking.IdleTime > 0
                    && !(mind.actor.IsPassenger() && mind.actor.seat!.vehicle!.HasDriver()) && !(mind.actor.seat && mind.actor.seat.vehicle is Aircraft);
                rests[mind] = isIdle ? rests.GetValueOrDefault(mind) + 1 : 0;
                longestRest = Math.Max(longestRest, rests[mind]);
            }
        }
    }

    /// <summary>
    /// "armies 30 40": a battle between 30 bots of the blue side and 40 of the red one. Each side gets its default points,
    /// and its dead come back in waves.
    /// </summary>
    [Directed("armies")]
    internal static IEnumerator<float> Fight(int blue, int red)
    {
        var game = GameManager.instance;
        if (!game)
        {
            Startup.MakeServices();
            yield return 0;     // in this frame the services start, and load the game's content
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

    /// <summary>Prepares weapons, spawn points, cover, orders and paths for the soldiers, as the start of a match would.</summary>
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

    /// <summary>"losses 1 5": kills five bots of team 1 at once.</summary>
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
