/*
 * Checks who gets a key press: a text field, an open list, the console, a window or the map's
 * tools. The tests open these one over another, press Escape, Delete or command keys, and look at
 * which layer has reacted. They also cover what the material browser remembers between openings
 * and that the editor's settings are stored at once.
 */
namespace Game.Tests;

/// <summary>Keys mean what the author looks at: the window that lies over the map, or the map beside it.</summary>
public sealed class WindowTests : EditorScreen
{
    [Fact]
    public void A_window_keeps_the_keys_from_the_map_until_the_land_beside_it_is_clicked()
    {
        OpenEditor(SmallMap.Make());
        var (box, car) = (Thing("Box"), Thing("Car"));
        Editor.SelectOnly(car.GetSelectableObject());
        // Deleting the car first leaves a step that could be undone. If a window let Ctrl+Z
        // through, the car would come back, and NothingHappens would notice.
        Press(KeyCode.Delete);
        Editor.SelectOnly(box.GetSelectableObject());
        foreach (var button in new[] { "buttonLevelDetails", "buttonSave", "buttonMaterials", "buttonAssets", "buttonEditorSettings", "buttonHelp" })
        {
            Click(button);
            NothingHappens(button);
        }

        // What is clicked beside the window is meant, until the window is used again.
        Click("buttonHelp");
        Editor.SetSelection(Selection.empty);
        // Brings the box into view, then moves the camera to the right so that the box is seen
        // beside the help window and can be clicked.
        LookAt(box.Transform.Position);
        ((FlyingCamera)Editor.flyingCamera!).Transform.Position += Editor.GetCamera().Transform.Right * 22;
        Frames(1);
        ClickAt(box.Transform.Position + Vector3.UnitY);
        Assert.Equal([box.GetSelectableObject()], Editor.GetSelection().GetObjects());
        // The click on the land leaves the window open, yet the Delete that follows reaches the
        // map.
        Assert.True(Editor.GetEditorUI().helpWindow!.IsVisible());
        Press(KeyCode.Delete);
        Assert.False(box.ShouldSave());
        Command(KeyCode.Z);
        Assert.True(box.ShouldSave());
        Editor.SelectOnly(box.GetSelectableObject());
        // A click inside the window gives the keys back to it. The box is selected again
        // beforehand, so that a Delete getting through would show.
        PointAt(RectTransform.Of(Editor.GetEditorUI().helpWindow!.Object).WorldRect.Center);
        Drag(Vector2.Zero);
        NothingHappens("used again");

        // The list of materials was opened before it, and stays below.
        Press(KeyCode.Escape);
        Assert.Equal((false, true), (Editor.GetEditorUI().helpWindow!.IsVisible(), Editor.GetEditorUI().materialBrowser!.IsVisible()));
        Press(KeyCode.Escape);
        // With the last window closed, the same key that did nothing before now deletes the box.
        Press(KeyCode.Delete);
        Assert.False(box.ShouldSave());

        // Presses Delete and four command keys, then expects the box kept, the car still deleted,
        // no tool chosen and the selection unchanged. It needs the box selected and the car's
        // deletion as the last step, or it would prove nothing.
        void NothingHappens(string when)
        {
            Press(KeyCode.Delete);
            foreach (var key in new[] { KeyCode.Z, KeyCode.X, KeyCode.V, KeyCode.B })
                Command(key);
            Assert.Equal((true, false), (box.ShouldSave(), car.ShouldSave()));
            Assert.True(MeTools.instance.IsCurrent<NoopTool>(), when);
            Assert.Equal([box.GetSelectableObject()], Editor.GetSelection().GetObjects());
        }
    }

    /// <summary>Whoever wants to look through the materials must not dress a thing by that.</summary>
    [Fact]
    public void The_list_of_materials_forgets_what_it_was_opened_for()
    {
        var map = SmallMap.Make();
        map.prefabs = [new() { name = "Block", prefab = new(SmallMap.Id("Structures/block")), transform = new(new(3, 70, 4), default, Vector3.One) }];
        OpenEditor(map);
        Editor.SelectOnly(Thing("Block").GetSelectableObject());
        Frames(2);
        // Opens the browser for the selected block, with a button to select. The toolbar then
        // opens it again without closing it first, and it must change to mere looking.
        Click("Pick");
        Assert.True(Shows("buttonSelect") && !Shows("buttonClose"));
        Click("buttonMaterials");
        Assert.True(Shows("buttonClose") && !Shows("buttonSelect"));
        Click("Sand");
        Click("buttonClose");
        // Still without a material: the click on Sand did not reach the block.
        Assert.Null(Thing("Block").GetInChildren<MePrimitiveObject>()!.material);
    }

    /// <summary>Otherwise the settings would be lost when the game crashes.</summary>
    [Fact]
    public void What_is_set_for_the_editor_itself_is_kept_at_once()
    {
        OpenEditor(SmallMap.Make());
        Click("toggleMute");
        // Drops the values held in memory, so the next read gives only what was really stored.
        Preferences.Forget();
        Assert.True(MapEditorPrefs.muteAudio);
        Click("buttonEditorSettings");
        Scenes.Find<EditorSettingsUI>()!.sliderGridSize!.SetValue(2);
        Click("OK");
        Preferences.Forget();
        Assert.Equal(2, MapEditorPrefs.gridSize);
    }

    /// <summary>
    /// Each row names a tool and then the widgets to click in turn. The first Escape may only close
    /// what they opened or leave the field; the second one puts the tool away.
    /// </summary>
    [Theory]
    [InlineData("Ground", "buttonHelp")]
    [InlineData("Ground", "buttonLevelDetails", "WATER")]
    [InlineData("Ground", "sliderBrushSize/Input")]
    [InlineData("Move", "owner")]
    [InlineData("Move", "buttonPlay")]
    public void The_Escape_that_closes_something_or_leaves_a_field_does_no_more(string tool, params string[] opens)
    {
        OpenEditor(SmallMap.Make());
        Editor.SelectOnly(Thing("A").GetSelectableObject());
        Click(tool);
        var current = MeTools.instance.GetCurrent();
        foreach (var widget in opens)
            Click(widget);
        Press(KeyCode.Escape);
        // HideOpened closes an open list and tells whether there was one, so false means that
        // Escape had already done it.
        Assert.False(Editor.GetEditorUI().TopWindow() || Dropdown.HideOpened());
        Assert.Equal(current, MeTools.instance.GetCurrent());
        // Move shows the settings of the selected point, and Ground those of the brush.
        Assert.True(Shows(tool == "Move" ? "captureRange" : "sliderBrushSize"), "the tool has lost its list");
        Press(KeyCode.Escape);
        Assert.True(MeTools.instance.IsCurrent<NoopTool>());
    }

    [Fact]
    public void Escape_closes_the_console_and_a_list_before_the_window_below()
    {
        OpenEditor(SmallMap.Make());
        Click("buttonLevelDetails");
        Click("SKY");
        Click("dropdown");
        // Three layers now lie over each other: window, list and console. Each Escape must take
        // away just the topmost, so the order of the checks is the order of closing.
        ScriptConsole.instance.Show();
        Press(KeyCode.Escape);
        Assert.False(ScriptConsole.instance.IsVisible());
        Press(KeyCode.Escape);
        Assert.False(Dropdown.HideOpened());
        Assert.True(Editor.GetEditorUI().TopWindow());
        Press(KeyCode.Escape);
        Assert.False(Editor.GetEditorUI().TopWindow());
    }
}
