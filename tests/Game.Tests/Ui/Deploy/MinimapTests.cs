/*
 * Checks how the minimap turns places in the world into places on the picture, and how its
 * buttons, names, marks and arrows behave when screens open or the window changes. The constructor
 * sets up a camera that looks straight down, three spawn points in a row and a copy of the in-game
 * screen, with the player in team 0. The tests then open screens or resize the window, let some
 * frames pass so that the layout can follow, and read rectangles, parents and the chosen spawn
 * point. Two tests swap the points for their own and have to set up the map again.
 */
namespace Game.Tests;

public sealed class MinimapTests : GameScreen
{
    private readonly MinimapUi map;
    private readonly SpawnPoint home, front, enemy;

    public MinimapTests()
    {
        Frames(2);
        // From a height of 400 with an angle of 90 degrees the eye sees 400 to each side, so the
        // picture spans -400 to 400 and its middle is 0.5.
        var eye = new SceneObject("Eye") { Transform = { Position = new(0, 400, 0), Rotation = Maths.FromAngles(90, 0, 0) } };
        (eye.Add<Camera>().FieldOfView, eye.Add<MinimapCamera>().Enabled) = (90, true);
        (home, front, enemy) = (Point(-200, 0), Point(0, 0), Point(200, 1));
        // The chain runs home, front, enemy, with the first two held by team 0. That makes front
        // the player's point next to the other side.
        home.allNeighbors.Add(front);
        front.allNeighbors.Add(enemy);
        ActorManager.instance.StartGame();
        map = GameManager.instance.ingameUiPrefab!.Copy().GetInChildren<MinimapUi>()!;
        GameManager.instance.ingame = true;
        GameManager.GameParameters().playerTeam = 0;
        Frames(2);
    }

    [Theory]
    [InlineData(0, 0, 0.5f, 0.5f)]
    [InlineData(200, 100, 0.75f, 0.625f)]
    [InlineData(-5000, 0, 0.03f, 0.5f)]
    [InlineData(390, 9000, 0.97f, 0.97f)]
    public void What_lies_beyond_the_map_sticks_to_its_edge(float x, float z, float right, float up)
    {
        // A span of 800 gives 200 / 800 + 0.5 = 0.75 and 100 / 800 + 0.5 = 0.625. The value 390
        // would be 0.9875 and is held at 0.97, so that a mark stays clear of the rim.
        var place = MinimapBlip.Clamped(MinimapCamera.WorldToNormalizedPosition(new(x, 0, z)));
        Assert.Equal((right, up), (place.X, place.Y), new Near(0.001f));
    }

    [Theory]
    [InlineData(350)]
    [InlineData(450)]       // above the eye that took the picture
    public void Who_flies_is_seen_over_the_ground_below_him(float height)
    {
        // Flat ground from -500 to 500 lies below the flyer. Seen directly from the eye at 400,
        // someone at 350 would have a half width of just 50 around him, and x = 200 would land at
        // 2.5, far off the map; at 450 he would be behind the eye.
        new SceneObject("Land") { Transform = { Position = new(-500, 0, -500) } }.Add(new Terrain { Data = new TerrainData(33) { Size = new(1000, 10, 1000) } });
        Frames(1);
        Assert.Equal(MinimapCamera.WorldToNormalizedPosition(new(200, 0, 100)), MinimapCamera.WorldToNormalizedPosition(new(200, height, 100)));
    }

    [Theory]
    [InlineData(1.1f, 1024)]
    [InlineData(1.2f, 2048)]
    public void A_large_window_gets_a_finer_picture(float scale, int size)
    {
        // Set before the component is added, because the size of the texture is read right after
        // Add, with no frame in between.
        GameManager.UI_SCALE = scale;
        var eye = new SceneObject("Second eye");
        eye.Add<Camera>();
        Assert.Equal(size, eye.Add<MinimapCamera>().minimapRenderTexture.Width);
    }

    [Fact]
    public void The_open_map_leaves_the_score_in_sight_when_the_window_becomes_narrower()
    {
        Window.Pretend(2560, 1080);
        map.ChangeMiniMap();
        Frames(2);
        Assert.Equal(1, map.minimap!.RectTransform.AnchorMax.X);
        // The map stays open while the window shrinks, so the anchor has to be worked out again
        // without another call of ChangeMiniMap.
        Window.Pretend(1280, 720);
        Frames(2);
        Assert.InRange(map.minimap.RectTransform.AnchorMax.X, 0.5f, 0.9f);
    }

    [Fact]
    public void An_attack_on_the_plan_still_leads_to_its_goal_when_the_window_changes()
    {
        Window.Pretend(1280, 720);
        new SceneObject("Orders").Add<OrderManager>().StartGame();
        LoadoutUi.Show(tactics: true);
        Frames(2);
        var plan = BattlePlanUi.instance!;
        var points = plan.tacticsPanel!.Object.GetAllInChildren<TacticsPoint>();
        var (from, to) = (points.Find(point => point.spawnPoint == home)!, points.Find(point => point.spawnPoint == enemy)!);
        // The drag is played by its three calls in order: start, enter the goal, end. The arrow
        // comes out of the last one.
        BattlePlanUi.StartDragPoint(from);
        BattlePlanUi.PointerEntered(to);
        BattlePlanUi.EndDrag();
        var arrow = plan.Object.GetInChildren<TacticsOrderIndicator>()!;
        Window.Pretend(1920, 1080);
        Frames(2);
        // Both points lie at z = 0, so the arrow is level and its length is the difference in x. A
        // length kept from the smaller window would be too short here.
        Assert.Equal(to.Transform.Position.X - from.Transform.Position.X, RectTransform.Of(arrow.Object).WorldRect.Width, 1f);
    }

    [Fact]
    public void The_mark_of_a_soldier_goes_with_him()
    {
        var bot = ActorManager.CreateAIActor(0);
        bot.SpawnAt(Vector3.Zero, Quaternion.Identity);
        Frames(5);
        Assert.True(Mark().image!.Enabled);
        bot.KillSilently();
        bot.Object.Destroy();
        Frames(5);
        Assert.False(Mark());

        // Looked up anew at each call, so after the bot is gone it finds no mark, and that counts
        // as false.
        ActorBlip Mark() => map.minimap!.Object.GetInChildren<ActorBlip>()!;
    }

    [Fact]
    public void The_player_appears_where_he_chose_else_at_the_front()
    {
        Assert.Equal(front, MinimapUi.SelectedSpawnPoint());
        LoadoutUi.Show(tactics: false);
        // While the screen is open and nothing has been clicked there is no choice, and the front
        // is not filled in.
        Assert.Null(MinimapUi.SelectedSpawnPoint());
        Assert.False(map.minimapSpawnPointButton[enemy].IsInteractable());
        map.minimapSpawnPointButton[home].Click();
        LoadoutUi.Hide();
        Assert.Equal(home, MinimapUi.SelectedSpawnPoint());
        MinimapUi.SetPlayerCanSelectSpawnPoint(false);
        // Without the right to choose, his click on home no longer counts and the front is taken
        // again.
        Assert.Equal(front, MinimapUi.SelectedSpawnPoint());
        Assert.False(map.minimapSpawnPointButton[home].IsInteractable());
        front.SetOwner(1, initialOwner: true);
        home.SetOwner(1, initialOwner: true);
        // With both points lost to team 1, no place is left to appear at.
        Assert.Null(MinimapUi.SelectedSpawnPoint());
    }

    [Fact]
    public void One_map_hangs_on_the_screen_that_is_open()
    {
        Assert.True(map.pinnedToIngameMap);
        LoadoutUi.Show(tactics: false);
        // The same map object is hung under another parent; there is no second copy to keep in
        // step.
        Assert.Equal(map.loadoutParent!.Transform, map.minimap!.Transform.Parent);
        LoadoutUi.Hide();
        Assert.Equal(map.ingameParent!.Transform, map.minimap.Transform.Parent);
        Assert.True(LoadoutUi.HasBeenClosed());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Long_names_of_close_points_can_all_be_read(bool deploys)
    {
        ActorManager.instance.spawnPoints = [Point(-92, 0, 32, "3号飞机仓库"), Point(75, 0, -98, "2号公路区"), Point(328, 1, -88, "4号集合点"), Point(-264, 0, 112, "9号码头"), Point(220, 1, 126, "1号指挥所")];
        // The map was built for the three points of the constructor, so it is set up again for the
        // new list.
        map.SetupMinimap();
        if (deploys)
            LoadoutUi.Show(tactics: false);
        else
            map.ChangeMiniMap();
        Frames(3);
        var names = map.minimap!.Object.GetAllInChildren<Text>().Select(name => name.RectTransform.Parent!.WorldRect).ToArray();
        // Without this count, a map with no names at all would pass the next check.
        Assert.Equal(5, names.Length);
        Assert.DoesNotContain(names, name => names.Any(other => name != other && name.Overlaps(other)));
    }

    [Theory]
    [InlineData(-270)]
    [InlineData(270)]
    public void A_long_name_near_the_edge_stays_on_the_map(float x)
    {
        // At 270 the point sits at 0.8375 of the width, so a long name centred on it could run
        // over the rim. It is the single point, which Single() below relies on.
        ActorManager.instance.spawnPoints = [Point(x, 0, name: "Old observatory over the bay")];
        map.SetupMinimap();
        map.ChangeMiniMap();
        Frames(3);
        var (picture, name) = (map.minimap!.RectTransform.WorldRect, MinimapUi.LabelOf(map.minimapSpawnPointButton.Values.Single()).WorldRect);
        Assert.True(name.X >= picture.X && name.Right <= picture.Right, $"{name} is not on {picture}");
    }

    private static SpawnPoint Point(float x, int owner, float z = 0, string name = "4号码头")
    {
        var point = new SceneObject($"Point {x}") { Transform = { Position = new(x, 0, z) } }.Add<SpawnPoint>();
        (point.owner, point.shortName) = (owner, name);
        return point;
    }

    private sealed class Near(float by) : IEqualityComparer<(float, float)>
    {
        public bool Equals((float, float) a, (float, float) b) => MathF.Abs(a.Item1 - b.Item1) < by && MathF.Abs(a.Item2 - b.Item2) < by;
        /// <summary>
        /// Pairs that are nearly equal must share a hash, and no rounding can promise that, so all
        /// get the same one.
        /// </summary>
        public int GetHashCode((float, float) pair) => 0;
    }
}
