/*
 * Starts from a map in which the validation rules find nothing, then spoils, links or extends it
 * and checks what the editor makes of that. Good builds the map data, OpenEditor loads it, and
 * Thing and Point fetch the live objects by name. Changes to the data must therefore come before
 * OpenEditor, and changes to the objects after it. Besides the rules, the tests cover the links
 * between capture points, the view of the minimap camera and the nodes for finding a way.
 */
namespace Game.Tests;

/// <summary>What a map still lacks before others get it, and the ways between its points.</summary>
public sealed class CheckTests : EditorScreen
{
    /// <summary>Each change to a map that is in order spoils exactly one thing, and the click on it leads to where it can be mended.</summary>
    [Fact]
    public void Each_fault_is_named_and_leads_to_where_it_can_be_mended()
    {
        OpenEditor(Good());
        // The rule about the photo is content with a file that exists, even an empty one.
        File.WriteAllText(PhotoTool.DescriptorIconFilePath, "");
        var ui = Editor.GetEditorUI();
        Assert.Empty(Problems());

        var (blue, red) = (Point("A"), Point("B"));
        var (car, gun) = (Editor.FindObjectsToSave<MeoVehicleSpawner>()[0], Editor.FindObjectsToSave<MeoTurretSpawner>()[0]);
        // Each call mends what it spoiled, so the next one starts again from a map without faults.
        Spoil(() => blue.owner = SpawnPoint.Team.Neutral, () => blue.owner = SpawnPoint.Team.Blue, "A capture point must belong to the blue team");
        Spoil(() => red.owner = SpawnPoint.Team.Neutral, () => red.owner = SpawnPoint.Team.Red, "A capture point must belong to the red team");
        // C turns red before B goes. Otherwise the missing red point would be a second problem,
        // and Spoil accepts only one.
        Spoil(() => { Point("C").owner = SpawnPoint.Team.Red; red.Delete(); }, () => { Point("C").owner = SpawnPoint.Team.Neutral; red.Undelete(); }, "Some neighbours are unassigned");
        // The mended link is by land only and runs both ways, as Good made it.
        Spoil(blue.ClearNeighbours, () => blue.AddNeighbour(red, true, false, false), "Some neighbours are unassigned", () => ui.levelDetailsWindow!.IsVisible() && Shows("deleteLinkButton"));
        // Height counts: the ring is a ball.
        Spoil(() => car.Transform.Position += Vector3.UnitY * 20, () => car.Transform.Position -= Vector3.UnitY * 20, "Some vehicle spawners are not inside the protection ring of any capture point", () => IsInSight(car));
        Spoil(() => gun.Transform.Position += Vector3.UnitX * 16, () => gun.Transform.Position -= Vector3.UnitX * 16, "Some turrent spawners are not inside the protection ring of any capture point", () => IsInSight(gun));
        Spoil(() => File.Delete(PhotoTool.DescriptorIconFilePath), () => File.WriteAllText(PhotoTool.DescriptorIconFilePath, ""), "A photo is required (snap one with the Photo tool)", () => MeTools.instance.IsCurrent<PhotoTool>());

        blue.Delete();
        Thing("C").Delete();
        MapEditor.descriptorFilePath = "";
        // Only the red B is left: it has no links, it is alone and nobody is blue, while the rule
        // for red stays quiet. The empty path brings the complaints about name and photo. Messages
        // about the ring are left out, since both spawners stood at A, which is gone too.
        Assert.Equal(["Some neighbours are unassigned", "The level must contain at-least two capture points", "A capture point must belong to the blue team",
            "A name is required (save level to disk)", "A photo is required (snap one with the Photo tool)"], Problems().Where(problem => !problem.Contains("ring", StringComparison.Ordinal)));
        Assert.Empty(failures);

        // True only if this thing alone is selected and no window is left open on top.
        bool IsInSight(MapEditorObject thing) => Editor.GetSelection().GetObjects() is [var only] && only.Get<MapEditorObject>() == thing && !ui.TopWindow();

        // Takes one fault through its whole course: it must be the sole problem, its message is
        // clicked in the window, the click must lead to the right place, and after mending no
        // problem may remain. Without leadsThere the click is made but its effect is not checked.
        void Spoil(Action spoil, Action mend, string problem, Func<bool>? leadsThere = null)
        {
            spoil();
            Assert.Equal([problem], Problems());
            ui.ShowOnlyLevelDetails<SanityCheckUI>();
            Frames(3);
            Click(problem);
            Assert.True(leadsThere?.Invoke() ?? true, problem);
            ui.HideAll();
            mend();
            Assert.Empty(Problems());
        }
    }

    [Fact]
    public void Points_are_joined_by_clicks_from_one_to_the_next()
    {
        OpenEditor(Good());
        var (a, b, c) = (Point("A"), Point("B"), Point("C"));
        Editor.GetEditorUI().ShowOnlyLevelDetails<NeighboursUI>();
        Frames(3);
        // Takes away the link from A to B, so the clicks below have to draw it anew. The map had
        // it by land only; a drawn one is open to land and water.
        Click("deleteLinkButton");
        // From B to C there is a way already; the next begins at C.
        foreach (var point in new[] { "A", "B", "C", "A" })
            Click(point);
        var map = RectTransform.Of(ScreenText.Find("minimapImage")!).WorldRect;
        // An empty corner of the picture, five pixels in, is clicked to end the row of points.
        PointAt(new Vector2(map.X, map.Y) + new Vector2(5));
        Drag(Vector2.Zero);
        // The last one drawn is selected.
        Click("oneWayToggle");
        Click("reverseLinkButton");
        // False sorts before true, so the link to B comes first. The other was drawn from C to A
        // and then reversed, which is why A holds it now.
        Assert.Equal([new(a, b, true, true, false), new(a, c, true, true, true)], a.GetNeighbours().OrderBy(link => link.oneWay));
        // A link is kept only by the point it starts from, so B has none though two links end
        // there.
        Assert.Empty(b.GetNeighbours());
        Assert.Equal([new(c, b, false, true, false)], c.GetNeighbours());
    }

    /// <summary>The land beside the window can be worked on while it is open.</summary>
    [Fact]
    public void Points_on_the_picture_follow_those_on_the_land()
    {
        OpenEditor(Good());
        var point = Point("A").Transform;
        point.Position += Vector3.UnitX * 100;
        // The action is made while the point stands 100 m further along x, and the point is then
        // put back. Undoing it therefore moves the point by those 100 m.
        Editor.AddUndoableAction(new RestorePositionAction(new([Point("A").GetSelectableObject()])));
        point.Position -= Vector3.UnitX * 100;
        Editor.GetEditorUI().ShowOnlyLevelDetails<NeighboursUI>();
        Frames(3);
        var before = PlaceOnPicture();
        // A spot on the land, beside the open window; the click there comes before the undo key.
        PointAt(new Vector2(Window.Width * 0.1f, Window.Height * 0.15f));
        Drag(Vector2.Zero);
        Command(KeyCode.Z);
        Assert.True(PlaceOnPicture() > before + 10);

        // Takes the first button in the container to be that of A, the first point of the map.
        static float PlaceOnPicture() => RectTransform.Of(Scenes.Find<NeighboursUI>()!.buttonContainer!.Transform.Children[0].Object).AnchoredPosition.X;
    }

    /// <summary>Also when he has changed other ways in the meantime, and whichever of the two had the way.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_point_that_comes_back_has_its_ways(bool isWindowOpen)
    {
        OpenEditor(Good());
        var (a, b, c) = (Point("A"), Point("B"), Point("C"));
        // Turns the link between A and B round, so that B holds it, while C holds the one between
        // C and B. Deleting B thus touches a link of its own and one that belongs to a point that
        // stays.
        b.AddNeighbour(a, true, true, false);
        a.ClearNeighbours();
        Editor.SelectOnly(b.GetSelectableObject());
        Press(KeyCode.Delete);
        Editor.GetEditorUI().ShowOnlyLevelDetails<NeighboursUI>();
        Frames(3);
        // While B is gone, A and C are joined. This link must outlast the return of B.
        Click("A");
        Click("C");
        // Either the links are saved and the window closes before the undo, or the undo happens
        // with the window still open.
        if (!isWindowOpen)
        {
            Click("saveButton");
            Assert.Null(Editor.GetEditorUI().TopWindow());
        }
        PointAt(new Vector2(Window.Width * 0.1f, Window.Height * 0.15f));
        Drag(Vector2.Zero);
        Command(KeyCode.Z);
        if (isWindowOpen)
        {
            // Whatever is changed there now, all ways are stored anew.
            Click("oneWayToggle");
            Click("oneWayToggle");
        }
        Assert.Equal([new(a, c, true, true, false)], a.GetNeighboursToSave());
        Assert.Equal([new(b, a, true, true, false)], b.GetNeighboursToSave());
        Assert.Equal([new(c, b, false, true, false)], c.GetNeighboursToSave());
        Assert.Empty(failures);
    }

    [Fact]
    public void The_map_of_the_battle_shows_all_points_or_all_of_the_land()
    {
        var map = Good();
        // Moves the points off their places along z, so that a view fitted to them differs from
        // one of the whole land.
        map.capturePoints.ForEach(point => point.transform.position -= new Vector3(0, 0, 130));
        OpenEditor(map);
        Editor.GetEditorUI().ShowOnlyLevelDetails<MinimapSettingsUI>();
        Frames(2);
        var eye = MapEditorAssistant.instance!.minimapCamera!.camera;
        // A corner above zero asks for a close view, with some point within that share of the
        // picture from the left or lower edge. Zero asks for the whole land, whose corner must lie
        // at the edge of the picture.
        foreach (var (button, corner) in new[] { ("The capture points", 0.2f), ("The ground", 0), ("Everything", 0) })
        {
            Click(button);
            var seen = Editor.FindObjectsToSave<MeoCapturePoint>().Select(point => eye.WorldToViewport(point.Transform.Position)).ToArray();
            Assert.All(seen, place => Assert.True(place.X is > 0.02f and < 0.98f && place.Y is > 0.02f and < 0.98f, $"{button}: {place}"));
            if (corner > 0)
                Assert.InRange(seen.Min(place => Math.Min(place.X, place.Y)), 0, corner);
            else
                Assert.Equal(0, eye.WorldToViewport(new(-SmallMap.Size / 2, 0, -SmallMap.Size / 2)).X, 2);
        }
    }

    [Fact]
    public void Boats_have_ways_where_the_author_put_one()
    {
        var map = Good();
        map.worldData = new() { waterLevel = 70, serializedVersion = 1 };
        // The boat stands at the height of the water, 70, and the node is looked for at the same
        // place.
        map.vehicleSpawners.Add(new() { name = "Boat", vehicle = "Rhib", transform = new(new(-200, 70, 0), default) });
        OpenEditor(map);
        Editor.GenerateNavMesh();
        Assert.NotNull(PathfindingManager.FindClosestNode(new(-200, 70, 0), PathfindingBox.Type.Boat));
    }

    [Fact]
    public void A_tower_with_a_ladder_can_be_manned()
    {
        var map = Good();
        map.prefabs.Add(new() { name = "Tower", prefab = new(SmallMap.Id("Buildings/tower")), transform = new(new(20, 69.3f, 40), new(0, 90, 0), new(1)) });
        OpenEditor(map);
        Editor.GenerateNavMesh();
        // The ladder is read from the prefab, and its upper end is then carried over to the placed
        // tower, which is turned by 90 degrees.
        var ladder = AssetTable.GetPrefab(SmallMap.Id("Buildings/tower")).sceneObject!.GetInChildren<Ladder>(includeInactive: true)!;
        var top = Thing("Tower").Transform.ToWorldPoint(ladder.EndPosition);
        // A node on the ground at the tower's foot would not do: it has to lie within a metre of
        // the ladder's top.
        Assert.InRange(PathfindingManager.FindClosestNode(top, PathfindingBox.Type.Infantry)!.Position.Y, top.Y - 1, top.Y + 1);
    }

    private static MeoCapturePoint Point(string name) => (MeoCapturePoint)Thing(name);

    /// <summary>
    /// Rules that are met give an empty text and drop out; the messages of the others stay in the
    /// order of the rules.
    /// </summary>
    private static string[] Problems() => [.. ValidationRule.FindAll().Select(rule => rule.Validate(out var problem) ? "" : problem.message).Where(problem => problem.Length > 0)];

    /// <summary>The small map with nothing wrong in it.</summary>
    internal static MapDescriptorDataV1 Good()
    {
        var map = SmallMap.Make();
        foreach (var point in map.capturePoints)
            point.shortName = "";
        map.capturePoints.Add(new() { name = "C", transform = new(new(0, 50, 90), default) });
        // The numbers are places in the list of capture points: 0 is A, 1 is B and 2 is C, so C
        // has to be added first.
        map.neighbours = [new() { capturePointA = 0, capturePointB = 1, landConnection = true }, new() { capturePointA = 2, capturePointB = 1, waterConnection = true }];
        // Both spawners move to A, which puts them inside its protection ring.
        map.vehicleSpawners[0].transform = map.turretSpawners[0].transform = map.capturePoints[0].transform;
        return map;
    }
}
