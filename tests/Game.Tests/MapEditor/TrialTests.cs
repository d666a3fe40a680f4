/*
 * Follows a map from the editor into its test battle and back, by the Play button or straight
 * through the loading screen. WaitForBattle and WaitFor(IsOpen) mark the two ends of that way, and
 * each has to be reached before anything is checked there. The maps come from CheckTests.Good and
 * are spoilt on purpose where a note is expected.
 */
namespace Game.Tests;

/// <summary>An author tries his map out.</summary>
public sealed class TrialTests : EditorScreen
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_trial_leads_back_to_the_editor_also_when_it_is_fought_to_the_end(bool isFought)
    {
        OpenEditor(CheckTests.Good());
        Click("Play");
        Assert.True(Shows("SAVE BEFORE PLAY"));
        // Declining to save must still start the battle.
        Click("buttonNo");
        WaitForBattle();
        Assert.True(MapEditor.isTestingMap && !MapEditor.IsAvailable());
        // None of them has a short name.
        Assert.Equal(["A", "B", "C"], ActorManager.instance.spawnPoints.Select(point => point.shortName));
        // There are two ways back: the button shown after a victory, which takes a while to
        // appear, and the one in the menu during the fight.
        if (isFought)
        {
            GameModeBase.instance!.Win(0);
            WaitFor(() => Shows("editorButton"));
            Click("editorButton");
        }
        else
        {
            IngameMenuUi.Show();
            Frames(2);
            Click("backToEditorButton");
        }
        WaitFor(IsOpen);
        // The same map must be open again and the mark of a test taken off, or the editor would go
        // on as if in a trial.
        Assert.Equal(("Small", false), (Path.GetFileNameWithoutExtension(MapEditor.descriptorFilePath), MapEditor.isTestingMap));
        Assert.NotNull(Thing("Box"));
    }

    /// <summary>A large map is written for seconds, and its author goes on meanwhile.</summary>
    [Fact]
    public void What_was_done_while_the_map_was_saved_is_not_lost_to_its_trial()
    {
        OpenEditor(CheckTests.Good());
        // Without a path the map has no file yet, so Play has to ask for a name first.
        MapEditor.descriptorFilePath = "";
        Click("Play");
        var window = Editor.GetEditorUI().saveMapWindow!;
        window.mapName!.SetText("Trial");
        window.buttonSave!.Click();
        // Counts a change right after the click, while saving is under way. The finished save must
        // not cover it, so the question about unsaved changes has to come.
        Editor.CountChange();
        WaitFor(() => Shows("UNSAVED CHANGES"));
        Click("buttonYes");
        WaitForBattle();
    }

    [Theory]
    [InlineData("joined", null, true)]
    [InlineData("apart", "Some capture points of this map are not joined by ways: nobody will attack them.", true)]
    [InlineData("Blue", "No capture point of this map is red: nobody comes from that side.", true)]
    [InlineData("Neutral", "All capture points of this map are neutral: nobody can fight there.", false)]
    [InlineData("none", "This map has no capture points: nobody can fight there.", false)]
    public void A_map_says_what_its_battle_lacks(string points, string? note, bool begins)
    {
        var map = CheckTests.Good();
        if (points == "none")
            map.capturePoints.Clear();
        // Blue and Neutral lose their ways as well, yet the expected note speaks of the owners.
        // That note therefore goes before the one about points that are not joined.
        if (points != "joined")
            map.neighbours = [];
        if (points is "Neutral" or "Blue")
            map.capturePoints.ForEach(point => point.owner = points);
        var file = MapDescriptor.GetFilePathToSave("Small");
        MapDescriptor.Save(file, map);
        SceneConstructor.GotoLoadingScreen(file, SceneConstructor.Mode.PlayTest, nightMode: false);
        Frames(2);
        // Where nobody could fight, the loading must end in the editor instead of a battle.
        if (begins)
            WaitForBattle();
        else
            WaitFor(IsOpen);
        // With nothing to complain about there is no living note at all, which counts as null
        // here.
        Assert.Equal(note, ScreenText.Find("note") is { IsAlive: true } shown ? shown.Get<Text>()!.Value : null);
    }

    /// <summary>
    /// The scene's name alone is not enough, since the scene can be active before the match runs.
    /// </summary>
    private static void WaitForBattle() => WaitFor(() => Scenes.Active.Name == "MapEditor-GameScene" && GameManager.instance.ingame);
}
