/*
 * Drives the editor's properties list and hierarchy list with simulated clicks, drags and keys,
 * then checks the map objects, the undo history and the texts on screen. A test opens a map with
 * OpenEditor before anything else, because the properties and the things are looked up in the
 * running editor. Select hands things to the editor and lets two frames pass, after which Labels
 * and Row read the rows below layoutPanel. Pull drags a slider from where its knob stands now, so
 * successive pulls add up. Undo goes through Command(KeyCode.Z), and the history shows how many
 * steps an entry has made.
 */
namespace Game.Tests;

/// <summary>The lists at both sides of the editor: settings of what is selected, and all things of the map.</summary>
public sealed class SidebarTests : EditorScreen
{
    /// <summary>
    /// Looked up at each use, since the sidebar exists only once OpenEditor has run.
    /// </summary>
    private static PropertiesSidebarUI Properties => Editor.GetEditorUI().propertiesSidebar!;
    /// <summary>
    /// Searches the scene anew at each call. The tests count on a steady order, with index 0 and 1
    /// being the same two points throughout a test.
    /// </summary>
    private static MeoCapturePoint[] Points => Editor.FindObjectsToSave<MeoCapturePoint>();

    [Fact]
    public void Settings_stand_in_their_order_and_a_pull_at_a_slider_is_one_step()
    {
        OpenEditor(SmallMap.Make());
        var point = Points[1];
        Select(point);
        Assert.Equal(["Position", "Rotation", "Scale", "Name", "Short Name", "Owner", "Protect Range", "Capture Range", "Capture Floor", "Capture Ceiling", "Capture Rate"], Labels());

        var history = Editor.GetActionHistory();
        // The distance is in pixels, so the test only asks for a value above 60 and keeps the
        // exact one for the failure message.
        Pull("Protect Range", 40);
        var pulled = point.protectRange;
        Assert.True(pulled > 60, $"{pulled}");
        // Marks the present state as saved between the pulls. Unsaved changes found afterwards can
        // then only come from the second pull, even though it opens no new step.
        Editor.OnMapSaved(Editor.Changes);
        Pull("Protect Range", 20);
        Assert.True(Editor.HasUnsavedChanges, "the second pull goes on with the first step, yet it is news");
        // A single undo must take back both pulls: the range returns to its 44 from before the
        // first one, and nothing is left to undo.
        Command(KeyCode.Z);
        Assert.Equal((44, false), (point.protectRange, history.CanUndo));

        // What moves in the scene moves in the list.
        point.Transform.Position = new(1, 2, 3);
        // The position was set past the list, which needs frames to pass before its fields show
        // the new numbers.
        Frames(2);
        Assert.Equal(new Vector3(1, 2, 3), Row("Position").GetInChildren<Vector3Editor>()!.GetValue());
    }

    /// <summary>An empty field counts as 0. What has no size could not be clicked again.</summary>
    [Fact]
    public void A_number_can_be_read_whole_whether_it_is_pulled_or_comes_with_the_map()
    {
        OpenEditor(SmallMap.Make());
        var point = Points[0];
        // A number with many decimals is put in before the selection, so that the row is built
        // with it and not by a pull.
        point.captureCeiling = 42.666668f;
        Select(point);
        Pull("Protect Range", 40);
        Pull("Capture Range", 40);
        // Pulled values must come out short, as 74 and 35.1, not with the long fractions that a
        // pixel position would give.
        Assert.Equal((74, 35.1f), (point.protectRange, point.captureRange));
        Assert.Empty(Misfits.Find());
    }

    /// <summary>
    /// Emptying the X field of the scale and pressing Return ends at 0.01, not at 0, while Y and Z
    /// keep their 2.
    /// </summary>
    [Fact]
    public void A_size_that_is_wiped_out_stays_a_size()
    {
        OpenEditor(SmallMap.Make());
        var box = Thing("Box");
        Select(box);
        // The second round begins with a field that already stands at the lower limit. It must end
        // at the same 0.01 and leave no step of its own.
        for (var time = 0; time < 2; time++)
        {
            Row("Scale").GetInChildren<Vector3Editor>()!.xInput!.input!.Select();
            Press(KeyCode.Backspace);
            Press(KeyCode.Return);
            Assert.Equal(new Vector3(0.01f, 2, 2), box.Transform.LocalScale);
        }
        Command(KeyCode.Z);
        // One undo leads from (0.01, 2, 2) back to (2, 2, 2) and empties the history, although the
        // entry was made twice.
        Assert.Equal((new Vector3(2), false), (box.Transform.LocalScale, Editor.GetActionHistory().CanUndo));
    }

    /// <summary>The size of a spawner is not saved, so its author must not think that he can choose it.</summary>
    [Fact]
    public void What_no_handle_may_change_is_not_typed_either()
    {
        OpenEditor(SmallMap.Make());
        var car = Thing("Car").Transform;
        Select(Thing("Car"));
        // Both rows get the same treatment. Rotation is the counterproof: its 9 must arrive, which
        // shows that typing works here, while the 3 for Scale must not.
        foreach (var (row, digit) in new[] { ("Rotation", "9"), ("Scale", "3") })
        {
            // The field is reached by pointer and not by calling Select on it, so that the row
            // itself decides whether it takes the focus. A drag of zero length serves as a click.
            PointAt(RectTransform.Of(Row(row).GetInChildren<Vector3Editor>()!.yInput!.Object).WorldRect.Center);
            Drag(Vector2.Zero);
            Input.Push(InputEvent.Type(digit));
            Press(KeyCode.Return);
        }
        // The angle is rounded because it may come back from the rotation slightly off 9. The
        // scale must still be exactly 1.
        Assert.Equal((9, 1), (MathF.Round(car.LocalAngles.Y), car.LocalScale.Y));
    }

    /// <summary>The handles for the size always lie along the thing's own sides.</summary>
    [Fact]
    public void Handles_turn_with_a_thing_whose_angle_is_typed()
    {
        OpenEditor(SmallMap.Make());
        Select(Thing("Box"));
        // Chooses the tool whose ScaleGizmo is looked up at the end, so the gizmo is already there
        // when the angle changes.
        Click("Size");
        Row("Rotation").GetInChildren<Vector3Editor>()!.yInput!.input!.Select();
        Input.Push(InputEvent.Type("9"));
        Press(KeyCode.Return);
        // Lets the gizmo follow the new angle before it is read.
        Frames(1);
        Assert.Equal(9, Scenes.Find<ScaleGizmo>()!.Transform.Angles.Y, 2);
    }

    [Fact]
    public void Several_things_take_a_value_together_and_get_their_own_ones_back()
    {
        OpenEditor(SmallMap.Make());
        var car = Editor.FindObjectsToSave<MeoVehicleSpawner>()[0];
        // Two points and one spawner are selected. The number in a label says how many of them
        // have the setting: all three have a name, two an owner, one a vehicle. Position is not
        // offered for several things.
        Select([.. Points, car]);
        Assert.Contains("Name [3]", Labels());
        Assert.Contains("Owner [2]", Labels());
        Assert.Contains("Vehicle [1]", Labels());
        Assert.DoesNotContain("Position", Labels());

        // Chosen while the list is folded up and a window hides it.
        Click("Properties/Bar");
        Click("buttonHelp");
        // The list cannot be seen at this moment. Once the window is closed and the bar unfolded,
        // it must show the car alone, hence Position first, and not the three things from before.
        Select(car);
        Press(KeyCode.Escape);
        Click("Properties/Bar");
        Assert.Equal("Position", Labels()[0]);
        Select([.. Points, car]);
        // The label has to carry the count, as Row compares the whole text.
        Pull("Capture Floor [2]", 60);
        Assert.True(Points[0].captureFloor > 10);
        Assert.Equal(Points[0].captureFloor, Points[1].captureFloor);
        Command(KeyCode.Z);
        // The points began with different floors, 5 and 3. Undo must give each its own value back,
        // so a step has to remember one old value per thing.
        Assert.Equal((5, 3), (Points[0].captureFloor, Points[1].captureFloor));
    }

    /// <summary>This holds for every kind of row. Entering the first thing's own value is a change, too.</summary>
    [Fact]
    public void A_row_whose_things_differ_shows_nothing_and_takes_every_entry()
    {
        var map = SmallMap.Make();
        // Makes three pairs of the same kind, named "0" to "5" and set 5 apart. Things of one kind
        // have the same settings, which lets the test compare them one by one.
        map.prefabs = [.. new[] { "Special/light", "Special/light", "Special/sound", "Special/sound", "Structures/block", "Structures/block" }.Select((kind, i) => new PrefabObjectDataV1 { name = $"{i}", prefab = new(SmallMap.Id(kind)), transform = new(new(i * 5, 70, 0), default, Vector3.One) })];
        map.avoidanceBoxes.Add(new() { name = "Sand", type = "Boat", transform = new(new(0, 50, 60), default, new(8, 4, 6)) });
        OpenEditor(map);
        // Collects the types of settings that were tried, with all enums counted as one, so that
        // the end of the test can prove that no kind of row was left out.
        var kinds = new HashSet<Type>();
        foreach (var (one, two) in new[] { ("A", "B"), ("0", "1"), ("2", "3"), ("4", "5"), ("Mud", "Sand") })
        {
            MapEditorObject[] things = [Thing(one), Thing(two)];
            // Both lists of bindings come from things of the same kind, so Zip pairs equal
            // settings by their place. Hidden ones have no row to enter anything into and are
            // passed over.
            var settings = Array.ConvertAll(things, thing => thing.GetOrCreateComponent<PropertyProvider>().GetBindings()!);
            foreach (var (mine, other) in settings[0].Zip(settings[1]).Where(pair => !pair.First.hide))
            {
                kinds.Add(mine.type.IsEnum ? typeof(Enum) : mine.type);
                // Gives the first thing the last material, because Another answers with the first
                // one. The two differ as long as the list holds at least two.
                if (mine.type == typeof(MapEditorMaterial))
                    mine.SetValue(Editor.materialList!.Last());
                // The value to enter is the one that the first thing already has. Only the second
                // thing changes by it, so a row that compared the entry with the first thing alone
                // would fail here.
                var (wanted, different) = (mine.GetValue(), Another(mine.GetValue()!));
                other.SetValue(different);
                // The pair may still be selected from the round before. Clearing the selection
                // makes the next Select a new one, whose rows show the value that was just set
                // directly.
                Editor.SetSelection(Selection.empty);
                Select(things);
                // Found by the member's name and not by its label, which carries a count when
                // several things are selected.
                var row = Properties.layoutPanel!.Transform.Find(mine.memberName)!;
                Enter(row, wanted!);
                Assert.True(Equals(other.GetValue(), wanted) && Equals(mine.GetValue(), wanted), $"{things[0]}, {mine.name}: {other.GetValue()} in place of {wanted}");
                // One undo must restore both values, however many changes Enter made at the
                // control on its way.
                Command(KeyCode.Z);
                Assert.Equal((wanted, different), (mine.GetValue(), other.GetValue()));
            }
        }
        // The seven are float, bool, string, Color, material, sound and enum, the same as the
        // cases in Another. A new type of setting needs a case there and a higher number here.
        Assert.Equal(7, kinds.Count);

        // Returns a value of the same type that should differ from the given one. Numbers,
        // switches, texts and enums differ by construction; red, the first material and the fourth
        // sound do so only while the first thing has something else.
        static object Another(object value) => value switch
        {
            float number => number + 1,
            bool choice => !choice,
            string text => text + "x",
            Color => new Color(1, 0, 0),
            MapEditorMaterial => Editor.materialList!.First(),
            AudioAsset => AssetTable.GetAllAudioClips().ElementAt(3),
            _ => Enum.GetValues(value.GetType()).Cast<object>().First(other => !other.Equals(value)),
        };

        // Finds out which control the row has, checks that it shows nothing for things that
        // differ, and then enters the value as a user would. The pattern with IsAlive turns down
        // null and dead components alike, so that the next kind is tried.
        static void Enter(Transform row, object value)
        {
            if (row.Object.GetInChildren<Dropdown>() is { IsAlive: true } list)
            {
                Assert.Equal((-1, ""), (list.Value, list.CaptionText!.Value));
                // An enum is chosen by its place among the names. For anything else entry 0 is
                // taken, which the check after Enter accepts only if that entry is the wanted
                // value.
                list.Value = value is Enum ? Array.IndexOf(Enum.GetNames(value.GetType()), value.ToString()) : 0;
            }
            else if (row.Object.GetInChildren<TextField>() is { IsAlive: true } field)
            {
                Assert.Equal("", field.Value);
                // Whoever only clicks into the field must not give all things an empty name.
                field.Select();
                Press(KeyCode.Return);
                // Return has ended the first visit to the field, so it must be selected again
                // before the value is typed.
                field.Select();
                Input.Push(InputEvent.Type(value is float number ? NumberText.Of(number) : (string)value));
                Press(KeyCode.Return);
            }
            else if (row.Object.GetInChildren<Toggle>() is { IsAlive: true } toggle)
            {
                Assert.False(toggle.IsOn);
                // The toggle already shows off, so setting it to false at once would change
                // nothing. It goes on first and then to the wanted value, and both flips must
                // count as one step for the single undo that follows.
                toggle.IsOn = true;
                toggle.IsOn = (bool)value;
            }
            else if (row.Object.GetInChildren<MaterialPicker>() is { IsAlive: true } material)
            {
                Assert.Equal("", material.textMaterialName!.Value);
                material.buttonPick!.Click();
                // Selecting in the browser is not enough; the button below it confirms the choice.
                Editor.GetEditorUI().materialBrowser!.SelectMaterial((MapEditorMaterial)value);
                Editor.GetEditorUI().materialBrowser!.buttonSelect!.Click();
            }
            else
            {
                // The last kind is not tested for: a row with none of the controls above must have
                // a colour picker, or the test fails here.
                var picker = row.Object.GetInChildren<ColorPicker>()!;
                Assert.Equal("", picker.textColorValue!.Value);
                picker.buttonPick!.Click();
                Editor.GetEditorUI().colorPickerWindow!.SetColor((Color)value);
                Editor.GetEditorUI().colorPickerWindow!.buttonOk!.Click();
            }
            Frames(1);
        }
    }

    /// <summary>An entry after a step back is a new step, also where the last one that is left belongs to the same setting.</summary>
    [Fact]
    public void What_was_taken_back_does_not_come_again_after_a_new_entry()
    {
        OpenEditor(SmallMap.Make());
        var (point, history) = (Points[1], Editor.GetActionHistory());
        Select(point);
        Pull("Protect Range", 40);
        var first = point.protectRange;
        Pull("Capture Range", 40);
        // Takes back the pull at Capture Range. The last step left is now the one for Protect
        // Range, and a step to redo is waiting.
        Command(KeyCode.Z);
        // Would join the earlier step if only the setting were compared. It must open a new one
        // and drop what could be redone, so that the next undo stops at the first pull's value and
        // not at the start.
        Pull("Protect Range", 20);
        Assert.False(history.CanRedo);
        Command(KeyCode.Z);
        Assert.Equal(first, point.protectRange);
    }

    /// <summary>Whoever goes on to another thing would pick for nobody.</summary>
    [Theory]
    [InlineData("Special/light", "color")]
    [InlineData("Structures/block", "material")]
    public void A_window_that_picks_for_a_thing_closes_when_another_thing_is_chosen(string kind, string setting)
    {
        var map = SmallMap.Make();
        map.prefabs = [.. Enumerable.Range(0, 2).Select(i => new PrefabObjectDataV1 { name = $"{i}", prefab = new(SmallMap.Id(kind)), transform = new(new(i * 9, 70, 0), default, Vector3.One) })];
        OpenEditor(map);
        Select(Thing("0"));
        // The row is found by member name, and its button opens the window that picks a colour or
        // a material for thing "0".
        Properties.layoutPanel!.Transform.Find(setting)!.GetInChildren<Button>()!.Click();
        Frames(3);
        Assert.True(Editor.GetEditorUI().TopWindow());
        Select(Thing("1"));
        Assert.False(Editor.GetEditorUI().TopWindow());
    }

    [Fact]
    public void What_an_author_makes_has_a_name_in_his_language()
    {
        // Set before the editor opens, so that texts made while it opens are in this language,
        // too.
        GameManager.SetupLanguage("cn");
        OpenEditor(SmallMap.Make());
        Click("Hierarchy/Bar");
        // Nothing is selected, so the new group has the number 1 and no members, which is the 0 in
        // brackets below.
        Click("Hierarchy/Create");
        Click("toggleTerrain");
        Click("buttonAddLayer");
        Assert.True(Shows("编组 1 (0)") && Shows("新图层"), ScreenText.Print());
        // Two names are given without any entry: that of a new material, and that of a material
        // made from a terrain layer, which follows its texture.
        Assert.Equal(["新材质", "草地"], [Editor.materialList!.CreateDefaultMaterial().name, new MapEditorMaterial(new TerrainLayer { Texture = "textures/ground/grass.png" }).name]);
        Click("buttonOk");
        MeoCapturePoint.Create(MapEditorAssistant.instance!.lateAwake);
        Editor.GetEditorUI().ShowOnlyLevelDetails<NeighboursUI>();
        Frames(2);
        Assert.True(Shows("据点"), ScreenText.Print());
        // Going through the sequence runs the scan to its end. Each step's text is translated and
        // must hold no Latin letter, which would betray a text left in English.
        Assert.DoesNotContain(MapEditorAssistant.instance!.pathfindingManager!.ScanCustomLevelAsync(), step => multiLangConst.GetValue(step.Text).Any(char.IsAsciiLetter));
    }

    [Fact]
    public void Groups_are_made_merged_renamed_and_removed()
    {
        OpenEditor(SmallMap.Make());
        Click("Hierarchy/Bar");
        Select(Points[0]);
        Click("Hierarchy/Create");
        Select(Thing("Car"));
        Click("Hierarchy/Create");
        // Two groups of one member each are needed for the refusal and the merging that follow.
        Assert.True(Shows("GROUP 1 (1)") && Shows("GROUP 2 (1)"));

        Select(Points[0], Thing("Car"));
        Click("Hierarchy/Rename");
        Assert.True(Shows("It is not possible to rename multiple groups at once."));
        Click("buttonOk");
        // The point and the car leave their groups for the new one, and the box, which had none,
        // joins them. The old groups vanish with their last members.
        Select(Points[0], Thing("Car"), Thing("Box"));
        Click("Hierarchy/Create");
        Assert.False(Shows("GROUP 2 (1)"));
        Click("Hierarchy/Rename");
        MessageUI.GetInstance().inputField!.Value = "Harbour";
        Click("buttonOk");
        // With nothing selected, the three things found below can only come from the click on the
        // group's row.
        Editor.SetSelection(Selection.empty);
        // The screen shows the name in capitals with the count, whereas GetText further down gives
        // it as it was typed.
        Click("HARBOUR (3)");
        Assert.Equal(["A", "Car", "Box"], Editor.GetSelection().GetObjects().Select(thing => thing.Name));

        // What is open stays open while the list is made anew.
        Editor.GetEditorUI().hierarchySidebar!.treeView!.GetAllItems().Single(row => row.GetText() == "Harbour").expandButton!.Click();
        // Gives the list ample time to be made anew; the member's row can only be seen if the
        // group is still unfolded.
        Frames(200);
        Assert.True(Shows("Vehicle Spawner"));
        Click("Hierarchy/Remove");
        Assert.False(Shows("HARBOUR (3)"));
        // Removing a group only dissolves it: its three members stay selected.
        Assert.Equal(3, Editor.GetSelection().GetLength());
    }

    /// <summary>
    /// Replaces the whole selection in one go and waits until the properties list has its new rows.
    /// Tests that call SetSelection themselves have to wait on their own.
    /// </summary>
    private static void Select(params MapEditorObject[] things)
    {
        Editor.SetSelection(new(Array.ConvertAll(things, thing => thing.GetSelectableObject())));
        Frames(2);
    }

    /// <summary>
    /// The first text in a row is its label, and the order of the children is the order on screen.
    /// </summary>
    private static string[] Labels() => [.. Properties.layoutPanel!.Transform.Children.Select(row => row.GetInChildren<Text>()!.Value)];
    /// <summary>
    /// Single throws when no row has this label or when two have it, so a wrong label fails here
    /// and not later at a null.
    /// </summary>
    private static Transform Row(string label) => Properties.layoutPanel!.Transform.Children.Single(row => row.GetInChildren<Text>()!.Value == label);

    /// <summary>Pulls the knob of a slider by these pixels to the right.</summary>
    private static void Pull(string label, float way)
    {
        // Starts at the knob's present place, so a second pull goes on from the first.
        PointAt(RectTransform.Of(Row(label).GetInChildren<Slider>()!.HandleRect!.Object).WorldRect.Center);
        Drag(new(way, 0));
    }
}
