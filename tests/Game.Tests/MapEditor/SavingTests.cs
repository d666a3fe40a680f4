/*
 * Saves maps, reads the files back and opens them again, also at awkward moments: while the editor
 * loads, while ways are searched, while another save is running. Most tests open a map through
 * OpenEditor, act by clicks and keys, wait for the notice or the file, and then compare bytes or
 * text on disk. MapEditor.descriptorFilePath is shared by all of this: it says which file a quick
 * save writes, and some tests empty it to get a map without a file. SaveAs and OpenNewLand hold
 * the steps that several tests begin with. The rest covers questions, closing, photos and
 * autosaves.
 */
using System.Text.Json;

namespace Game.Tests;

/// <summary>Nothing is lost by saving, playing and coming back.</summary>
public sealed class SavingTests : EditorScreen
{
    [Fact]
    public void A_map_that_is_saved_and_opened_again_is_the_same_to_the_last_byte()
    {
        OpenEditor(SmallMap.Make());
        SaveAs("First");
        var first = File.ReadAllBytes(MapDescriptor.GetFilePathToSave("First"));
        // Night is only a way of looking at the map. Were it written into the file, the second
        // save would differ from the first.
        OpenEditor(MapEditor.descriptorFilePath, atNight: true);
        Assert.True(Editor.isNight);
        SaveAs("Second");
        Assert.True(first.AsSpan().SequenceEqual(File.ReadAllBytes(MapDescriptor.GetFilePathToSave("Second"))));
    }

    [Theory]
    [InlineData("coast")]
    [InlineData("valley")]
    [InlineData("ridge")]
    public void The_levels_of_the_game_come_through_the_editor_as_they_are(string level)
    {
        Content.AddGameFolders();
        var file = Content.Find($"maps/{level}.tvmp")!;
        OpenEditor(file);
        var ground = Editor.editorTerrain!.GetTerrain();
        // Points may sink half a unit into the ground or stand up to four above it; anything else
        // means that heights were read wrongly.
        Assert.All(Editor.FindObjectsToSave<MeoCapturePoint>(), point => Assert.InRange(point.Transform.Position.Y - ground.HeightAt(point.Transform.Position), -0.5f, 4));
        SaveAs("First");
        OpenEditor(MapEditor.descriptorFilePath);
        SaveAs("Second");
        var (old, first) = (Read(file), Read(MapDescriptor.GetFilePathToSave("First")));
        // The shipped file is compared only by names, positions and heights, in order, as its text
        // may be laid out differently. From the first save on, the bytes must be the same.
        Assert.Equal(old.prefabs.Select(thing => (thing.name, thing.transform.position)), first.prefabs.Select(thing => (thing.name, thing.transform.position)));
        Assert.Equal(old.terrain.heightmap.Decode(), first.terrain.heightmap.Decode());
        Assert.Equal(File.ReadAllBytes(MapDescriptor.GetFilePathToSave("First")), File.ReadAllBytes(MapDescriptor.GetFilePathToSave("Second")));

        // The var pattern matches whatever it is given; it only names the text, which is needed
        // twice in one expression. The null branch is not reached.
        static MapDescriptorDataV1 Read(string file) => File.ReadAllText(file) is var json ? MapDescriptor.ReadV1(json, MapDescriptor.ParseHeader(json)) : null!;
    }

    /// <summary>Keys and buttons are pressed in every frame, from the first one on: an author's hand does so by habit when he comes back from a trial.</summary>
    [Fact]
    public void Nobody_can_save_a_map_before_it_stands()
    {
        OpenEditor(SmallMap.Make());
        SaveAs("First");
        var saved = File.ReadAllBytes(MapEditor.descriptorFilePath);
        // Starts the loading directly, so that the test can act in the frames before the map
        // stands.
        SceneConstructor.GotoLoadingScreen(MapEditor.descriptorFilePath, SceneConstructor.Mode.Edit, nightMode: false);
        Frames(2);
        // Also true while there is no assistant yet, so the keys go on from the first frames until
        // the map is there.
        while (MapEditorAssistant.instance is not { IsAlive: true, HasMap: true })
        {
            if (ScreenText.Find("buttonSave") is { IsAlive: true } button)
                Input.Push(InputEvent.Move(RectTransform.Of(button).WorldRect.Center, Vector2.Zero));
            // All three go down before any comes up, so Control is held while S is pressed. The
            // mouse clicks in the same frame, on the save button if there is one.
            foreach (var key in new[] { KeyCode.Mouse0, KeyCode.LeftControl, KeyCode.S })
                Input.Push(InputEvent.Down(key));
            foreach (var key in new[] { KeyCode.Mouse0, KeyCode.LeftControl, KeyCode.S })
                Input.Push(InputEvent.Up(key));
            Frames(1);
        }
        WaitFor(IsOpen);
        Assert.False(Editor.GetEditorUI().saveMapWindow!.IsVisible());
        Assert.Equal(saved, File.ReadAllBytes(MapEditor.descriptorFilePath));
    }

    /// <summary>A second search would take away the cover that the first one has found.</summary>
    [Fact]
    public void A_map_that_is_saved_while_its_ways_are_searched_has_all_its_cover()
    {
        var map = CheckTests.Good();
        // Sixty walls in six rows of ten, 20 apart, from -90 to 90 and from -50 to 50, give the
        // search plenty of cover to find.
        map.prefabs = [.. Enumerable.Range(0, 60).Select(i => new PrefabObjectDataV1 { name = "Wall", prefab = new(SmallMap.Id("Walls/wall-middle")), transform = new(PlaceAt(i % 10 * 20 - 90, i / 10 * 20 - 50), default, Vector3.One) })];
        OpenEditor(map);
        var window = Editor.GetEditorUI().saveMapWindow!;
        // Runs twice: round 0 saves in peace, round 1 while the search for the visible ways is
        // still going on. ToArray is needed, as Select alone would not run the rounds here.
        var covers = Enumerable.Range(0, 2).Select(time =>
        {
            MapEditor.descriptorFilePath = "";
            if (time == 1)
            {
                Click("toggleNavMesh");
                Command(KeyCode.S);
                // During the search the key must not open the window. The dialog is then opened
                // directly, to reach the save anyway.
                Assert.False(window.IsVisible());
            }
            Editor.GetEditorUI().ShowOnlySaveDialog();
            window.togglePathfinding!.IsOn = true;
            window.mapName!.SetText($"{time}");
            // Only in round 1 is something modal in front, which shows that the search is really
            // still running when the save is pressed.
            Assert.Equal(time == 1, Editor.GetEditorUI().HasModalWindow);
            window.buttonSave!.Click();
            WaitFor(() => !window.IsVisible());
            return JsonDocument.Parse(File.ReadAllText(MapDescriptor.GetFilePathToSave($"{time}"))).RootElement.GetProperty("coverPoints").GetRawText();
        }).ToArray();
        Assert.Equal(covers[0], covers[1]);
        // Two empty lists would be equal too, so a good length is asked for.
        Assert.True(covers[0].Length > 3000, $"{covers[0].Length}");
        // The ways were made visible before the save, and the save must not switch them off.
        Assert.Equal((true, true), (Editor.IsNavMeshVisible(), Editor.GetEditorUI().toolsMenu!.toggleNavMesh!.IsOn));
        Assert.Empty(failures);

        // Height for a wall: it climbs by 0.07 for each unit of x and sways by one along z. At x
        // -90 and z -50 it is 50 + 11.62 + 0.98, about 62.6.
        static Vector3 PlaceAt(float x, float z) => new(x, 50 + (x + 256) * 0.07f + MathF.Sin((z + 256) * 0.1f), z);
    }

    /// <summary>The editor takes some frames to load, and many people click twice by habit.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void New_land_is_also_there_for_somebody_who_clicks_twice(bool hasLookedAtIt)
    {
        var page = OpenNewLand();
        // Without this, the button is pressed before any land has been made, and the land must
        // come all the same.
        if (hasLookedAtIt)
        {
            Click("buttonGenerate");
            WaitFor(page.CanOpenEditor);
        }
        // The place is kept because the button itself may vanish while the clicks go on.
        var edit = RectTransform.Of(ScreenText.Find("buttonOK")!).WorldRect.Center;
        while (page)
        {
            Input.Push(InputEvent.Move(edit, Vector2.Zero));
            Input.Push(InputEvent.Down(KeyCode.Mouse0));
            Input.Push(InputEvent.Up(KeyCode.Mouse0));
            Frames(1);
        }
        WaitFor(() => IsOpen() && MapEditorAssistant.instance!.HasMap);
        Assert.Empty(failures);
    }

    /// <summary>Escape waits until the land is made; whoever presses it again and again also hits the frame in which that happens.</summary>
    [Fact]
    public void Escape_leaves_no_progress_bar_behind()
    {
        var page = OpenNewLand();
        Click("buttonGenerate");
        // If the bar had not been seen here, its absence at the end would prove nothing.
        Assert.True(Shows("GENERATING MAP"));
        // One Escape per frame until the page hides, so that the frame in which the land is
        // finished is also hit.
        while (page.IsVisible())
        {
            Input.Push(InputEvent.Down(KeyCode.Escape));
            Input.Push(InputEvent.Up(KeyCode.Escape));
            Frames(1);
        }
        Assert.False(Shows("GENERATING MAP"));
    }

    /// <summary>Lands of any size look alike on the page.</summary>
    [Fact]
    public void New_land_is_as_large_as_it_was_chosen_last()
    {
        var page = OpenNewLand();
        Click("buttonGenerate");
        WaitFor(page.CanOpenEditor);
        foreach (var size in new[] { "toggleLarge", "toggleSmall", "toggleMedium" })
        {
            Click(size);
            // The land made above is a small one: it stops counting when another size is chosen
            // and counts again on the way back. Medium comes last and has no land of its own yet,
            // so OK has to make it.
            Assert.Equal(size == "toggleSmall", page.IsTerrainGenerated());
        }
        Click("buttonOK");
        WaitFor(() => IsOpen() && MapEditorAssistant.instance!.HasMap);
        Assert.Equal(GenerateMapUI.TerrainSize(GenerateMapUI.Size.Medium), Editor.editorTerrain!.GetTerrainSize());
    }

    [Fact]
    public void Who_goes_on_while_a_map_is_written_can_save_it_again()
    {
        OpenEditor(SmallMap.Make());
        Command(KeyCode.S);
        Editor.SelectOnly(Thing("Box").GetSelectableObject());
        Press(KeyCode.Delete);
        // The first save was begun with the box still there. This one must not be dropped because
        // the other is under way, or the file would keep the box.
        Command(KeyCode.S);
        WaitFor(() => !Editor.HasUnsavedChanges);
        Assert.DoesNotContain("\"Box\"", File.ReadAllText(MapEditor.descriptorFilePath));
    }

    /// <summary>Large maps are written for seconds, and whoever saves and leaves wants to find what he has saved.</summary>
    [Fact]
    public void A_map_that_is_opened_while_it_is_still_written_is_the_new_one()
    {
        OpenEditor(SmallMap.Make());
        Thing("Box").Delete();
        // Runs the save by hand and stops at the first wait that is more than a frame. The opening
        // that follows must not read the old file.
        foreach (var wait in new MapSaving(new()).Steps(MapEditor.descriptorFilePath))
            if (!wait.Equals(Wait.Frame))
                break;      // all is collected, and nothing is in the file yet
        OpenEditor(MapEditor.descriptorFilePath);
        Assert.DoesNotContain(Editor.FindObjectsToSave<MeoPrefab>(), thing => thing.Name == "Box");
    }

    [Fact]
    public void A_new_name_is_asked_for_checked_and_never_written_over_without_a_question()
    {
        OpenEditor(SmallMap.Make(), "Old");
        var old = File.ReadAllBytes(MapEditor.descriptorFilePath);
        Click("buttonSave");
        // One name each for the four answers: nothing usable, a forbidden character, a name kept
        // for autosaves, and a map that exists. Escape takes away the answer but not the window.
        foreach (var (name, answer) in new[] { (" . ", "ENTER A FILE NAME"), ("a/b", "INVALID FILE NAME"), ("Autosave #3", "INVALID FILE NAME"), ("Old", "OVERWRITE") })
        {
            Editor.GetEditorUI().saveMapWindow!.mapName!.SetText(name);
            Click("SaveMap/buttonSave");
            Assert.True(Shows(answer), name);
            Press(KeyCode.Escape);
            Assert.False(Shows(answer), name);
        }
        Assert.Equal(old, File.ReadAllBytes(MapEditor.descriptorFilePath));
        Assert.True(Editor.GetEditorUI().saveMapWindow!.IsVisible());
    }

    /// <summary>Maps are opened from anywhere, and may have the name of one that lies among the player's own.</summary>
    [Fact]
    public void Also_a_quick_save_asks_before_it_replaces_another_map()
    {
        OpenEditor(SmallMap.Make(), "Old");
        var own = MapEditor.descriptorFilePath;
        // The opened map lies elsewhere but has the file name of one among the player's own, which
        // is replaced by plain text to make any overwriting visible.
        var other = Path.Combine(Directory.CreateTempSubdirectory().FullName, "Old.tvmp");
        File.Move(own, other);
        File.WriteAllText(own, "the player's own");
        File.WriteAllText(MapIcon.PathFor(own), "its picture");
        OpenEditor(other);
        foreach (var (answer, isReplaced) in new[] { ("buttonNo", false), ("buttonYes", true) })
        {
            Command(KeyCode.S);
            Assert.True(Shows("OVERWRITE"));
            Click(answer);
            Press(KeyCode.Escape);
            if (isReplaced)
                WaitFor(() => Shows("Saved"));
            Assert.Equal(isReplaced, File.ReadAllText(own) != "the player's own");
            // The old picture belongs to the replaced map, so it goes with it, but only after a
            // yes.
            Assert.Equal(isReplaced, !File.Exists(MapIcon.PathFor(own)));
        }
        // Lets the notice fade; otherwise the next wait would be content with the old one. The
        // second save has to go through without a question, as the player's own file is now the
        // open one.
        Frames(250);
        Command(KeyCode.S);
        WaitFor(() => Shows("Saved"));
        Assert.Equal(own, MapEditor.descriptorFilePath);
    }

    [Fact]
    public void A_map_keeps_its_photo_under_another_name()
    {
        OpenEditor(SmallMap.Make(), "Old");
        File.WriteAllText(PhotoTool.DescriptorIconFilePath, "its photo");
        SaveAs("New");
        // The path follows the open map, so after SaveAs it names the picture of the new file.
        Assert.Equal("its photo", File.ReadAllText(PhotoTool.DescriptorIconFilePath));
    }

    /// <summary>Files keep spawn points only together with a capture point.</summary>
    [Fact]
    public void Who_saves_spawn_points_without_a_capture_point_is_told_that_they_will_be_lost()
    {
        OpenEditor(SmallMap.Make());
        // In the first round there are capture points and no warning comes; they are then deleted,
        // and the second round is warned. Only whether the number is 0 matters.
        foreach (var points in new[] { 2, 0 })
        {
            Command(KeyCode.S);
            Assert.Equal(points == 0, Shows("WARNING"));
            foreach (var point in Editor.FindObjectsToSave<MeoCapturePoint>())
                point.Delete();
        }
        Click("buttonOk");
        WaitFor(() => Shows("Saved"));
    }

    [Fact]
    public void The_photo_tool_sees_that_the_map_was_saved()
    {
        OpenEditor(SmallMap.Make());
        MapEditor.descriptorFilePath = "";
        Click("Photo");
        Assert.True(Shows("PLEASE SAVE YOUR MAP BEFORE TAKING PHOTO"));
        SaveAs("First");
        Assert.True(Shows("PRESS SPACE TO TAKE PHOTO"));
    }

    [Fact]
    public void The_window_stays_open_until_unsaved_work_is_given_up()
    {
        OpenEditor(SmallMap.Make());
        Editor.SetSelection(new([Thing("Box").GetSelectableObject()]));
        Press(KeyCode.Delete);
        foreach (var (answer, closes) in new[] { ("buttonNo", false), ("buttonYes", true) })
        {
            Window.AskToClose();
            Frames(2);
            // The window must wait for the answer and not close behind the question.
            Assert.False(Window.IsClosing);
            Click(answer);
            Assert.Equal(closes, Window.IsClosing);
        }
    }

    /// <summary>Two ask at once: both get their own answer, one after the other.</summary>
    [Fact]
    public void Questions_wait_for_each_other()
    {
        OpenEditor(SmallMap.Make());
        var answers = new List<string>();
        MessageUI.ShowQuestion("first?", "one", box => answers.Add($"one {box.GetDialogResult()}"));
        MessageUI.ShowPrompt("second?", "two", "text", box =>
        {
            answers.Add($"two {box.GetDialogResult()} {box.GetInputText()}");
            // Asked from within an answer, so the queue must take a new question while it is
            // closing another.
            MessageUI.ShowMessage("third", "three", last => answers.Add($"three {last.GetDialogResult()}"));
        });
        Frames(3);
        Assert.True(Shows("first?") && !Shows("second?"));
        Click("buttonYes");
        Assert.True(Shows("second?"));
        Click("buttonOk");
        Assert.True(Shows("third"));
        Press(KeyCode.Escape);
        // Escape counts as None, and the prompt gives back its preset text when nothing is typed.
        Assert.Equal(["one Yes", "two Ok text", "three None"], answers);
    }

    [Fact]
    public void Autosaves_take_the_free_file_then_the_oldest_and_have_no_name_of_their_own()
    {
        OpenEditor(SmallMap.Make());
        Directory.CreateDirectory(MapDescriptor.DATA_PATH);
        // Fills the ten slots in turn. Slot 4 is left for the editor to write by itself, the
        // others are empty files.
        for (var slot = 0; slot < 10; slot++)
        {
            var file = MapDescriptor.GetFilePathToSave(MapDescriptor.AUTOSAVE_PREFIX + slot);
            if (slot == 4)
            {
                Assert.EndsWith("#1.tvmp", MapEditor.FindAutosaveFile().Replace("#4", "#1"));
                // While nothing is changed, the older saves are worth more than another copy.
                Editor.autosaveInterval = 0.01f;
                Frames(30);
                Assert.False(File.Exists(file));
                Editor.CountChange();
                WaitFor(() => Shows("Autosaved as 'Autosave #4'"));
                var written = File.GetLastWriteTimeUtc(file);
                Frames(30);
                // Slots 0 to 3 and the new one make five. The unchanged time shows that one change
                // leads to one autosave, not to one in each interval.
                Assert.Equal((5, written), (Directory.GetFiles(MapDescriptor.DATA_PATH, "Autosave*").Length, File.GetLastWriteTimeUtc(file)));
                Editor.autosaveInterval = 0;
            }
            else
            {
                File.WriteAllText(file, "");
            }
            // Each slot is a minute younger than the one before, except 7, which is made five
            // minutes older than slot 0 and so is the oldest.
            File.SetLastWriteTimeUtc(file, new DateTime(2024, 1, 1).AddMinutes(slot == 7 ? -5 : slot));
        }
        Assert.EndsWith("Autosave #7.tvmp", MapEditor.FindAutosaveFile());
        // After a crash the author looks for the last save.
        Assert.Equal(["Autosave #9", "Autosave #8", "Autosave #6"], MapDescriptor.FindMapDescriptorsFast(true).Take(3).Select(Path.GetFileNameWithoutExtension));
        OpenEditor(MapDescriptor.GetFilePathToSave("Autosave #4"));
        Assert.False(MapEditor.HasDescriptorFilePath());
        Assert.True(Editor.HasUnsavedChanges);      // the next ones will replace it
    }

    private static GenerateMapUI OpenNewLand()
    {
        Open("MapEditor/Scenes/MapEditor-generator");
        // Leads to the page; the land itself is made by a further click on a button of the same
        // name.
        Click("buttonGenerate");
        return Scenes.Find<GenerateMapUI>()!;
    }

    /// <summary>
    /// Waits for the notice as well as the file, as a file of that name may already exist. The 250
    /// frames let the notice go, so that later checks do not see it.
    /// </summary>
    private static void SaveAs(string name)
    {
        Click("buttonSave");
        Editor.GetEditorUI().saveMapWindow!.mapName!.SetText(name);
        Click("SaveMap/buttonSave");
        WaitFor(() => File.Exists(MapDescriptor.GetFilePathToSave(name)) && Shows("Saved"));
        Frames(250);
    }
}
