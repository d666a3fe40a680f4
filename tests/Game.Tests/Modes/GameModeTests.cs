/*
 * Checks the rules that game modes share through GameModeBase: who owns the points at first, how
 * the player's choice of flags is applied, when the dead come back in waves, and how captures are
 * announced. The constructor makes the services, three points 300 apart, the actors' manager, the
 * orders and last the mode. Tests change match before they call the method that depends on it.
 * Those about waves also need StartGame and SetupOrders before soldiers are created and spawned.
 */
namespace Game.Tests;

public sealed class GameModeTests : FreshGame
{
    /// <summary>
    /// Adds nothing, so what is tested is the behaviour of the base class alone.
    /// </summary>
    public sealed class PlainMode : GameModeBase;

    private readonly GameModeParameters match;
    private readonly PlainMode mode;
    private readonly SpawnPoint blue, red, free;

    public GameModeTests()
    {
        Content.AddGameFolders();
        Startup.MakeServices();
        Play(0.1f);
        (blue, red, free) = (Point("blue", 0, SpawnPoint.Team.Blue), Point("red", 300, SpawnPoint.Team.Red), Point("free", 600, SpawnPoint.Team.Neutral));
        match = GameManager.GameParameters();
        ActorManager.instance.StartGame();
        new SceneObject("orders").Add<OrderManager>();
        mode = new SceneObject("mode").Add<PlainMode>();
    }

    [Theory]
    [InlineData(false, false, 0, 1, -1)]
    [InlineData(true, false, 1, 0, -1)]
    [InlineData(false, true, 0, 1, 1)]
    [InlineData(true, true, 1, 0, 1)]
    public void First_owners(bool reverse, bool configured, int first, int second, int third)
    {
        (match.reverseMode, match.configFlags) = (reverse, configured);
        // Reversing swaps only blue and red. The neutral point stays at -1 unless flags are
        // configured; then it goes to team 1, reversed or not.
        GameModeBase.SetupOwnersDefault(allowConfiguration: false);
        Assert.Equal((first, second, third), (blue.owner, red.owner, free.owner));
    }

    [Fact]
    public void A_layout_gives_the_level_to_a_mode()
    {
        var layout = new SceneObject("layout").Add<GameModeLevelLayout>();
        (layout.gameMode, layout.useDefaultOwners, layout.redSpawns, layout.ghostSpawns) = (mode.gameModeType, false, [free], [blue]);
        // The layout applies because its gameMode equals the mode's type. Without default owners,
        // a point it does not list for a team belongs to nobody: blue and red drop to -1, and free
        // goes to team 1.
        mode.SetupDefaultLevelLayout();
        Assert.Equal((-1, -1, 1, true), (blue.owner, red.owner, free.owner, blue.isGhostSpawn));
    }

    [Fact]
    public void The_player_hands_out_the_flags()
    {
        match.configFlags = true;
        mode.StartGame();
        mode.UseConfiguredFlags(new Dictionary<SpawnPoint, ConfigFlagsUi.FlagMode>
        {
            [blue] = ConfigFlagsUi.FlagMode.Red, [red] = ConfigFlagsUi.FlagMode.Disabled, [free] = ConfigFlagsUi.FlagMode.Blue,
        });
        Assert.Equal((1, 0), (blue.owner, free.owner));
        // A disabled point leaves the list altogether and gets no orders, while the point handed
        // to blue becomes the source of blue's foremost order.
        Assert.Equal([blue, free], ActorManager.instance.spawnPoints);
        Assert.Empty(OrderManager.GetOrdersOfSpawnPoint(red));
        Assert.Equal(free, OrderManager.GetHighestPriorityOrder(0)!.source);
    }

    [Theory]
    [InlineData(1, 99, 1)]      // a team of one comes alone
    [InlineData(5, 99, 5)]
    [InlineData(5, 3, 3)]       // no more than may live
    [InlineData(5, 0, 0)]
    public void A_wave_brings_the_dead_back(int bots, int most, int alive)
    {
        mode.StartGame();
        mode.SetupOrders();
        mode.maxActiveSoldiersAllowed = [most, most];
        ActorManager.InitializeAiActors(bots, 0);
        // Everyone has died just now, so the first wave must bring back nobody. The 6.5 seconds
        // played afterwards are enough for all to be due.
        ActorManager.ActorsOnTeam(0).ForEach(actor => actor.deathTimestamp = Clock.Time);
        mode.SpawnDeadActors();
        Assert.Empty(ActorManager.AliveActorsOnTeam(0));
        Play(6.5f);
        mode.SpawnDeadActors();
        // Soldiers appear over the frames that follow the call, not within it.
        Play(0.2f);
        Assert.Equal(alive, ActorManager.AliveActorsOnTeam(0).Count);
        // The squads hold just the living: nobody is left without a squad or counted twice.
        Assert.Equal(alive, ActorManager.GetSquadsOnTeam(0).Sum(squad => squad.members.Count));
        Assert.All(ActorManager.AliveActors(), actor => Assert.InRange(Vector3.Distance(blue.Transform.Position, actor.Position()), 0, 3));
    }

    /// <summary>Never two in a frame, so that nobody feels a jolt, and all within a second.</summary>
    [Fact]
    public void A_large_wave_comes_squad_by_squad()
    {
        mode.StartGame();
        mode.SetupOrders();
        ActorManager.InitializeAiActors(40, 0);
        Play(6.5f);
        mode.SpawnDeadActors();
        var before = 0;
        // Play runs after the body, so the first look is taken before a frame has passed. From
        // then on each step is one frame, and a growth of at most 6 means a single squad.
        for (var frame = 0; frame < 60; frame++, Play(1 / 60f))
        {
            var now = ActorManager.AliveActorsOnTeam(0).Count;
            Assert.InRange(now - before, 0, 6);
            before = now;
        }
        Assert.Equal(40, before);
        Assert.Equal(40, ActorManager.GetSquadsOnTeam(0).Sum(squad => squad.members.Count));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(500, 120)]
    public void Waves_come_in_time(int respawnTime, float interval)
    {
        match.respawnTime = respawnTime;
        mode.PlayerAcceptedLoadoutFirstTime();
        // The interval is held between 1 and 120 seconds: 0 is raised and 500 cut.
        Assert.Equal(interval, mode.respawnWaveAction.lifetime);
        // The first wave comes about 2 seconds after the loadout is accepted, whatever the
        // interval: at 1.9 the action is not running, at 2.1 it is.
        Play(1.9f);
        Assert.True(mode.respawnWaveAction.TrueDone());
        Play(0.2f);
        Assert.False(mode.respawnWaveAction.TrueDone());
        var player = ActorManager.instance.player = ActorManager.CreateAIActor(0);
        // With an interval of 1, the next wave is about 0.9 seconds off but the player is due only
        // in 1.5, so he waits for the one after it, at about 1.9.
        player.deathTimestamp = Clock.Time + interval - GameModeBase.MIN_DEAD_TIME + 0.5f;      // too late for the next wave
        Assert.InRange(mode.TimeToPlayerRespawn(), interval + 0.1f, 2 * interval);
    }

    [Theory]
    [InlineData(0, "en", 0, 0, "10号码头", "My has taken the position <color=Blue>Pier 10</color>")]
    [InlineData(0, "en", 1, 1, "elsewhere", "Enemy Fang takes the northern position <color=Red>elsewhere </color>")]
    [InlineData(0, "cn", 1, 1, "10号码头", "敌方佔領北側據點 <color=Red>10號碼頭</color>")]
    [InlineData(1, "en", 1, 0, "10号码头", "My has taken the position <color=Red>Pier 10</color>")]
    [InlineData(1, "en", 0, 0, "10号码头", "Enemy Fang has taken the position <color=Blue>Pier 10</color>")]
    public void Captures_are_announced_as_the_players_side_sees_them(int playerTeam, string language, int team, int turn, string point, string text)
    {
        match.playerTeam = playerTeam;
        GameManager.SetupLanguage(language);
        // The tags in the expected text stand for the real team colours. They follow the capturing
        // team, while the wording depends on whether that is the player's own. A point name
        // without a translation is shown as it is.
        Assert.Equal(text.Replace("<color=Blue>", ColorScheme.RichTextColorTagOfTeam(0)).Replace("<color=Red>", ColorScheme.RichTextColorTagOfTeam(1)), GameModeBase.CaptureText(team, turn, point));
    }

    private static SpawnPoint Point(string name, float x, SpawnPoint.Team owner)
    {
        // The owner is set before the component is added, so it is already there when the point
        // joins the scene.
        var point = new SceneObject(name).Add(new SpawnPoint { shortName = name, defaultOwner = owner });
        point.Transform.Position = new Vector3(x, 0, 0);
        return point;
    }
}
