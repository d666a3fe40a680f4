/*
 * Checks the signs, tips, names and panels that a player sees during a battle, and when they give
 * way to one another. The tests bring the player to life, place soldiers, vehicles or points
 * around him, let some time pass and then read the state of the widgets. Places are chosen from
 * where he stands: a larger z lies before him, a negative one behind. Helpers build vehicles and
 * arrows, and measure what a widget covers on the screen.
 */
namespace Game.Tests;

public sealed class MarkerTests : MatchSigns
{
    [Fact]
    public void Five_who_notice_are_marked_at_a_time()
    {
        Live();
        // One more than can be marked. They notice the player in the order of the array, and the
        // first of them is the one who loses his mark.
        var bots = Enumerable.Range(0, 6).Select(i => Mind(Soldier(i, 20, team: 1))).ToArray();
        foreach (var bot in bots)
        {
            bot.ActivateSlowTargetDetection(0.01f);
            bot.targeting.SetTarget(player);
        }
        Assert.Equal([false, true, true, true, true, true], bots.Select(DetectionUi.instance!.IsTrackingDetectionOf));
    }

    [Theory]
    [InlineData(-1, 20, true, "#6B6B6B")]
    [InlineData(0, 20, true, "#4EA3FF")]
    [InlineData(1, -20, false, "#FF5A48")]      // behind the player
    public void Named_flags_are_seen_in_the_colour_of_their_owner(int owner, float z, bool isSeen, string color)
    {
        Live();
        var point = new SceneObject("Flag").Add(new CapturePoint { pointName = "C点海滩" });
        point.Transform.Position = new Vector3(0, 1, z);
        var mark = point.Object.Add(new FlagArrow { flagArrow = Content.Load<Template>("screens/parts/flag-mark.xml") });
        // The owner is set after the mark was made, so the mark has to follow the change while
        // time passes.
        point.owner = owner;
        Play(0.1f);
        Assert.Equal(isSeen, mark.m_flagArrow!.Object.IsActive);
        Assert.Equal($"<color={color}>", ColorScheme.RichTextColorTag(mark.m_flagArrow.Color));
        // Name and colour are also checked for the flag behind the player, whose mark is inactive,
        // so the search has to include inactive objects.
        Assert.Equal(multiLangConst.GetValue("C点海滩"), mark.m_flagArrow.GetInChildren<Text>(includeInactive: true)!.Value);
    }

    [Fact]
    public void The_point_the_player_was_sent_to_is_named_before_nearer_ones()
    {
        Live();
        // The first two lie about 85 from the origin and the third 250, so by distance alone the
        // third goes without a name.
        var arrows = new[] { (-60f, 60f), (60, 60), (150, 200) }.Select(place => Arrow(place.Item1, place.Item2)).ToArray();
        Play(0.1f);
        Assert.Equal([true, true, false], arrows.Select(IsNamed));
        ArrowsManager.ins!.SendTo(arrows[2].target!.Object.Get<SpawnPoint>()!);
        Play(0.1f);
        Assert.True(IsNamed(arrows[2]));

        static bool IsNamed(CapturePointArrow arrow) => arrow.pointText!.Enabled;
    }

    /// <summary>The sign then stands below the map, still in the direction in which the player has to go.</summary>
    [Fact]
    public void The_point_the_player_was_sent_to_has_a_sign_also_where_a_panel_covers_it()
    {
        Live();
        // Works backwards from a spot on the screen that the map covers, 60 from the left and 100
        // below the top, to a place in the world at a depth of 200.
        var behindMap = FpsActorController.ActiveCamera!.ScreenToWorld(new Vector3(60, Window.Height - 100, 200));
        var arrow = Arrow(behindMap.X, behindMap.Z);
        // Arrow puts its point at height 0, which would show up elsewhere on the screen, so the
        // full position is set afterwards.
        arrow.target!.Position = behindMap;
        Play(0.1f);
        Assert.Equal(0, arrow.Get<CanvasGroup>()!.Alpha);
        ArrowsManager.ins!.SendTo(arrow.target.Object.Get<SpawnPoint>()!);
        Play(0.1f);
        Assert.Equal(1, arrow.Get<CanvasGroup>()!.Alpha);
        // Height is left open because the sign moves out from behind the map, but sideways it must
        // stay within 2 of where the place is seen.
        Assert.Equal(60, arrow.Transform.Position.X, 2f);
    }

    [Fact]
    public void Of_the_places_behind_the_player_only_the_nearest_two_have_a_sign()
    {
        Live();
        // Dividing z by 4 puts the points on one line behind the player, such as (-25, -100) and
        // (-50, -200). Those two are the nearest, though they are neither first nor last in the
        // array.
        var arrows = new[] { -300f, -100, -200, -400 }.Select(z => Arrow(z / 4, z)).ToArray();
        Play(0.1f);
        Assert.Equal([false, true, true, false], arrows.Select(arrow => arrow.Get<CanvasGroup>()!.Alpha > 0));
    }

    /// <summary>
    /// Makes a point that belongs to neither side, with a neighbour held by side 0. The neighbour
    /// is added before the arrow is asked for, so the arrow finds it there.
    /// </summary>
    private static CapturePointArrow Arrow(float x, float z)
    {
        var point = new SceneObject("Point") { Transform = { Position = new(x, 0, z) } }.Add(new SpawnPoint { owner = -1 });
        point.allNeighbors.Add(new SceneObject("Home").Add(new SpawnPoint { owner = 0 }));
        return ArrowsManager.ins!.SetArrow(point);
    }

    [Fact]
    public void The_player_is_told_how_to_get_a_squad_and_to_lead_it_while_he_has_one()
    {
        Live();
        var comrade = Soldier(0, 8);
        Play(1.2f);
        Assert.True(IngameUi.instance!.callTip!.IsActive);
        var mind = (FpsActorController)player.controller;
        Assert.True(mind.CallToSquad());
        Play(1.2f);
        Assert.True(IngameUi.instance.ordersTip!.IsActive && !IngameUi.instance.callTip.IsActive);
        // With the comrade dead there is nobody to lead and nobody to call, so both tips have to
        // go.
        Hit(comrade, 500, 0);
        Play(1.2f);
        Assert.False(IngameUi.instance.ordersTip.IsActive || IngameUi.instance.callTip.IsActive);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_repairs_a_vehicle_sees_its_health_as_long_as_he_sits_in_it(bool isAboard)
    {
        Live();
        var jeep = Jeep(0, 14);
        if (isAboard)
            Assert.True(player.EnterSeat(jeep.seats[1], kickOutOccupant: false));
        MatchEvents.Raise(new PlayerMendedVehicle(jeep));
        Assert.True(IngameUi.instance!.vehicleHealth!.Enabled);
        // The event shows the health at once in both cases. Only after these three seconds does it
        // matter whether he sits inside.
        Play(3);
        Assert.Equal(isAboard, IngameUi.instance.vehicleHealth.Enabled);
    }

    /// <summary>A driver of his squad stands until he is sent somewhere, which a gunner would not guess.</summary>
    [Fact]
    public void Who_is_driven_is_told_how_to_send_his_driver()
    {
        Live();
        var comrade = Soldier(0, 8);
        var jeep = Jeep(0, 14);
        Assert.True(((FpsActorController)player.controller).CallToSquad());
        Assert.True(comrade.EnterSeat(jeep.seats[0], kickOutOccupant: false) && player.EnterSeat(jeep.seats[1], kickOutOccupant: false));
        Play(1.5f);
        Assert.True(IngameUi.instance!.ordersTip!.IsActive);
        // A moving jeep stands for a driver who has been sent somewhere, so the tip has done its
        // work.
        jeep.rigidbody!.Velocity = new Vector3(0, 0, 12);
        Play(1.1f);
        Assert.False(IngameUi.instance.ordersTip.IsActive);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Free_vehicles_are_pointed_out_unless_they_burn(bool burns)
    {
        Live();
        var jeep = Jeep(0, 14);
        if (burns)
            jeep.Damage(null, jeep.maxHealth);
        Play(1.2f);
        // The two sides are opposites: a burning jeep must have no tip, and an intact one must
        // have it.
        Assert.Equal(burns, !IngameUi.instance!.vehicleTip!.IsActive);
    }

    [Fact]
    public void A_lesson_waits_while_the_player_is_shot_at_and_ends_when_he_has_done_it()
    {
        Live();
        var jeep = Jeep(0, 14);
        Play(1.2f);
        FpsActorController.instance!.BulletFlyby(player.Position(), 1);
        // Each call plays time and the tuple is evaluated from left to right, so the order
        // matters: the tip is hidden 0.1 s after the bullet and back after 4.6 s.
        Assert.Equal((false, true), (IsShownAfter(0.1f), IsShownAfter(4.5f)));
        player.EnterSeat(jeep.seats[0], kickOutOccupant: false);
        Play(1.2f);
        player.LeaveSeat(forcedByFallingOver: false);
        // The jeep is free again and as near as before, so the tip stays away because the player
        // has already boarded one.
        Assert.False(IsShownAfter(1.2f));

        bool IsShownAfter(float seconds)
        {
            Play(seconds);
            return IngameUi.instance!.vehicleTip!.IsActive;
        }
    }

    /// <summary>No name of a place lies over what he reads; against a missile, and at last against fire, he is told what to press.</summary>
    [Fact]
    public void A_pilot_reads_his_instruments_and_what_saves_him()
    {
        Live();
        var room = new SignRoom();
        // Asked on foot first, to show that it is the helicopter's instruments which take this
        // place later.
        Assert.True(HasRoomBesideTheSight());
        var helicopter = Vehicle("helicopter-attack", 0, 14);
        player.EnterSeat(helicopter.seats[0], kickOutOccupant: false);
        Play(0.1f);
        Assert.False(HasRoomBesideTheSight());
        var tips = Scenes.FindAll<VehicleUi>()[0];
        Assert.False(tips.flaresTip!.Enabled);
        Assert.True(HasRoomOverTheWarning());
        // The tip for flares follows the missile: it comes when the missile starts tracking and
        // goes when the countermeasures are out. The tip to escape comes only with the fatal
        // damage further down.
        helicopter.AddTrackingMissile(new SceneObject("Missile").Add(new Projectile()));
        Play(0.1f);
        Assert.True(tips.flaresTip.Enabled);
        Assert.False(HasRoomOverTheWarning());
        helicopter.PopCountermeasures();
        Play(0.1f);
        Assert.False(tips.flaresTip.Enabled || tips.escapeTip!.Enabled);
        helicopter.Damage(null, helicopter.maxHealth);
        Play(0.1f);
        Assert.True(tips.escapeTip!.Enabled);

        // The distance of 250 grows with the window's height: at 1280 x 720 the place is (390,
        // 360), and at a height of 1440 it lies 500 left of the centre.
        bool HasRoomBesideTheSight() => HasRoom(new Vector2(Window.Width / 2f - 250 * Window.Height / 720f, Window.Height / 2f));
        bool HasRoomOverTheWarning() => HasRoom(tips.vehicleWarning!.Transform.Position.AsVector2() - new Vector2(0, 20));

        bool HasRoom(Vector2 place)
        {
            // Cleared before each question, so that a place taken for one check does not stand in
            // the way of the next.
            room.Clear(Window.Height / 864f, isBagSeen: false);
            return room.Take(place, new Vector2(80, 20));
        }
    }

    [Fact]
    public void An_enemys_vehicle_is_on_the_map_after_it_has_fired()
    {
        Live();
        var jeep = Vehicle("jeep-gun", 0, 40);
        jeep.spawner = new SceneObject("Garage").Add<VehicleSpawner>();
        var gunner = Soldier(3, 40, team: 1);
        Assert.True(gunner.EnterSeat(jeep.seats[1], kickOutOccupant: false));
        jeep.ownerTeam = 1;
        Play(0.1f);
        // Hidden marks are searched too, since this one must not be visible yet. Single fails if
        // the jeep has no mark or more than one.
        var mark = MinimapUi.instance!.Object.GetAllInChildren<VehicleBlip>(includeInactive: true).Single(blip => blip.vehicle == jeep);
        Assert.False(mark.IsVisible());
        gunner.activeWeapon!.Shoot(Vector3.UnitZ, useMuzzleDirection: false);
        // No time is played after the shot, so the mark has to count as visible at once.
        Assert.True(mark.IsVisible());
    }

    private static Vehicle Jeep(float x, float z) => Vehicle("jeep", x, z);

    private static Vehicle Vehicle(string template, float x, float z)
    {
        var made = Content.Load<Template>("prefabs/vehicles/" + template)!;
        // The template is prepared before the copy is made from it, so that the copy already has
        // what the setup adds.
        GameManager.SetupVehiclePrefab(made.Root!);
        return made.Make(null, new Vector3(x, 0.2f, z), Quaternion.Identity).Get<Vehicle>()!;
    }

    [Fact]
    public void Tasks_without_a_place_come_last()
    {
        var plain = ObjectiveUi.CreateObjective("Keep your head down");
        var placed = ObjectiveUi.CreateObjective("Take the hill", new Vector3(0, 0, 50));
        // The task without a place was created first, so only the sort can put it second. The
        // places begin at 1 because another child stands before them.
        ObjectiveUi.SortEntries();
        Assert.Equal((1, 2), (placed.Transform.SiblingIndex, plain.Transform.SiblingIndex));
        plain.SetFailed();
        placed.SetCompleted();
        Assert.True(plain is { isFailed: true, strikethrough.Enabled: true } && placed is { isCompleted: true, isFailed: false });
    }

    /// <summary>He reads them at the same time.</summary>
    [Theory]
    [InlineData(1280, 720, false)]
    [InlineData(1280, 720, true)]
    [InlineData(960, 540, true)]
    [InlineData(1920, 1080, true)]
    public void Neither_radio_nor_tasks_cover_the_map_or_each_other(int width, int height, bool isLargeMap)
    {
        // The size is set before the player comes to life, so the panels are laid out for it from
        // the start.
        Window.Pretend(width, height);
        Live();
        for (var i = 0; i < 6; i++)
            ObjectiveUi.CreateObjective($"Task {i}", new Vector3(0, 0, 50));
        if (isLargeMap)
            MinimapUi.instance!.ChangeMiniMap();
        IngameDialog.PrintActorText("p gal", "Look at your map.");
        ScoreboardUi.activeScoreboardType = ScoreboardUi.ActiveScoreboardUI.Objective;
        // The key is never released, which keeps the list of tasks open while the panels are
        // measured.
        Input.Push(InputEvent.Down(KestinInput.GetInput(KestinInput.KeyBinds.Scoreboard).posKeyCode));
        Play(0.5f);
        Assert.True(ObjectiveUi.instance!.Get<Canvas>()!.Enabled && IngameDialog.instance!.isVisible);
        Rect[] panels = [Seen(MinimapUi.instance!.minimap!.RectTransform), Seen(RectTransform.Of(IngameDialog.instance.dialogContainer!)), .. ObjectiveUi.instance.entries.Select(task => Seen(RectTransform.Of(task.Object)))];
        // The panels have been measured by now, so the usual size can return before a failed
        // comparison ends the test.
        Window.Pretend(1280, 720);
        // Compares each pair once. Map, radio and six tasks make 8 panels and so 28 pairs.
        for (var i = 0; i < panels.Length; i++)
            for (var j = 0; j < i; j++)
                Assert.False(panels[i].Overlaps(panels[j]), $"{panels[i]} covers {panels[j]}");
    }

    [Fact]
    public void The_tasks_are_read_on_the_map_of_a_screen_and_cover_nothing_else_there()
    {
        Live();
        var task = ObjectiveUi.CreateObjective("Take the hill", new Vector3(0, 0, 50));
        StrategyUi.Show();
        ScoreboardUi.activeScoreboardType = ScoreboardUi.ActiveScoreboardUI.Objective;
        Input.Push(InputEvent.Down(KestinInput.GetInput(KestinInput.KeyBinds.Scoreboard).posKeyCode));
        Play(0.2f);
        var (list, map) = (ObjectiveUi.instance!.Get<Canvas>()!, Seen(MinimapUi.instance!.minimap!.RectTransform));
        // Being enabled is not enough: the list must also be drawn in front of the screen that was
        // opened over the game.
        Assert.True(list.Enabled && list.SortingOrder > OpenScreens.Front!.Depth);
        // The pattern does not test anything, it only names the rectangle for the comparison and
        // the message. Just the left and right edges are compared.
        Assert.True(Seen(RectTransform.Of(task.Object)) is var row && row.X > map.X && row.Right < map.Right, $"{row} leaves {map}");
    }

    /// <summary>
    /// Builds the rectangle from two opposite corners and takes 1 off each side. A widget from 10
    /// to 110 becomes 11 to 109, and its neighbour from 110 on begins at 111, so the two do not
    /// overlap.
    /// </summary>
    private static Rect Seen(RectTransform widget)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        widget.GetWorldCorners(corners);
        // Neighbours may touch.
        return new Rect(corners[0].X + 1, corners[0].Y + 1, corners[2].X - corners[0].X - 2, corners[2].Y - corners[0].Y - 2);
    }

    [Fact]
    public void Soldiers_near_the_player_have_a_mark_while_they_live_but_not_in_pictures()
    {
        Live();
        var (near, far, behind) = (Soldier(0, 15, team: 1), Soldier(0, 90, team: 1), Soldier(0, -15, team: 1));
        Play(0.2f);
        Assert.True(Mark(near).image!.IsActive && !Mark(far).image!.IsActive && !Mark(behind).image!.IsActive);
        // Photo mode must hide a mark that was just seen, and leaving it must bring the mark back
        // while the soldier still lives.
        FpsActorController.instance!.TogglePhotoMode();
        Play(0.6f);
        Assert.False(Mark(near).image!.IsActive);
        FpsActorController.instance.TogglePhotoMode();
        Play(0.1f);
        Assert.True(Mark(near).image!.IsActive);
        Hit(near, 500, 0);
        // After his death the whole mark is inactive, not just its image as in the cases above.
        Assert.False(Mark(near).Object.IsActive);
    }

    /// <summary>The signs of passengers would hang in the gunner's sight.</summary>
    [Fact]
    public void Those_who_ride_with_the_player_have_none()
    {
        Live();
        var template = Content.Load<Template>("prefabs/vehicles/jeep")!;
        GameManager.SetupVehiclePrefab(template.Root!);
        var jeep = template.Make(null, new Vector3(0, 0.3f, 6), Quaternion.Identity).Get<Vehicle>()!;
        var mate = Soldier(2, 6);
        Assert.True(mate.EnterSeat(jeep.seats[0], kickOutOccupant: false));
        Play(0.1f);
        // Sitting in a vehicle does not hide the mark by itself. It goes once the player sits in
        // the same one.
        Assert.True(Mark(mate).image!.IsActive);
        Assert.True(player.EnterSeat(jeep.seats[1], kickOutOccupant: false));
        Play(0.1f);
        Assert.False(Mark(mate).image!.IsActive);
    }

    [Fact]
    public void The_name_over_a_comrade_is_the_one_that_his_mission_gave_him()
    {
        Live();
        var mate = Soldier(2, 6);
        GameManager.GameParameters().playerTeam = GameManager.SPECTATOR_TEAM;       // everybody is in his sight
        Play(0.1f);
        // Renamed after his sign has already been shown, so the sign must follow the name and not
        // keep the first one.
        mate.name = "TALON-2";
        Play(0.1f);
        Assert.Equal("TALON-2", Assert.Single(Names()).Value);
    }

    [Fact]
    public void Soldiers_who_stand_together_can_be_told_by_their_names()
    {
        Live();
        // The first three stand 0.2 apart and share a long name, so their signs would lie over
        // each other if nothing moved them. The fourth stands to the side.
        foreach (var x in (ReadOnlySpan<float>)[0, 0.2f, 0.4f, 3])
            Soldier(x, 12 + x).name = "MAXIMILIAN";
        Soldier(0, -6);      // behind the player
        GameManager.GameParameters().playerTeam = GameManager.SPECTATOR_TEAM;
        Play(0.5f);
        // The box of a text may be wider or narrower than its words, so the width they need is
        // laid around its centre: centre 400 and width 120 give 340 to 460.
        var names = Names().ConvertAll(name => Seen(name.RectTransform) is var line ? new Rect(line.Center.X - name.PreferredWidth / 2, line.Y, name.PreferredWidth, line.Height) : default);
        // Five soldiers were made, but the one behind the player has no name on the screen.
        Assert.Equal(4, names.Count);
        for (var i = 0; i < names.Count; i++)
            for (var j = 0; j < i; j++)
                Assert.False(names[i].Overlaps(names[j]), $"{names[i]} covers {names[j]}");
    }

    /// <summary>
    /// The fading sign tells names over soldiers from other texts under the same object. Inactive
    /// ones are left out, so the count is of names that are shown.
    /// </summary>
    private static List<Text> Names() => [.. ArrowsManager.ins!.Object.GetAllInChildren<Text>().Where(text => text.Object.Get<FadingSign>())];

    /// <summary>
    /// Inactive marks are found as well, because the tests also ask for marks that should be
    /// hidden.
    /// </summary>
    private static EnemyCavas Mark(Actor soldier) => soldier.Object.GetInChildren<EnemyCavas>(includeInactive: true)!;
}
