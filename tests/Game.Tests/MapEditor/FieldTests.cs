/*
 * Types numbers into the editor's fields and leaves them in many ways, checking that the value is
 * taken, or that the old one is kept after Escape or unusable text. Leave does the work for any
 * field: it gets a way to read the value, a way to open the place and a table of exits. It runs
 * once for a property of a capture point and once for a setting in a window.
 */
namespace Game.Tests;

/// <summary>What an author types counts, whatever he does next.</summary>
public sealed class FieldTests : EditorScreen
{
    /// <summary>
    /// Exits that work from any field. Each call of Leave gets a copy with its own additions, so
    /// this table stays as it is.
    /// </summary>
    private static readonly Dictionary<string, Action> everywhere = new()
    {
        ["a click on the land"] = ClickOnLand,
        ["Enter"] = () => Press(KeyCode.Return),
        ["Tab"] = () => Press(KeyCode.Tab),
        ["Ctrl+S"] = () => Command(KeyCode.S),
        ["another window"] = () => Click("buttonHelp"),
        ["another tool"] = () => Click("Ground"),
        ["a list at the side"] = () => Click("Hierarchy/Bar"),
        ["the game's window is closed"] = () =>
        {
            // The question appears only if the typed number already counts as a change. Answering
            // no keeps the editor open for the next exit.
            Window.AskToClose();
            Frames(2);
            Assert.True(Shows("buttonNo"), "nobody asks about what was typed");
            Click("buttonNo");
        },
    };

    [Fact]
    public void A_number_counts_however_its_field_is_left_but_by_Escape()
    {
        OpenEditor(SmallMap.Make());
        var point = Editor.FindObjectsToSave<MeoCapturePoint>()[1];
        Leave("of a thing", () => point.captureRange, Choose, "captureRange/Input", new(everywhere)
        {
            ["the list is folded up"] = () => Click("Properties/Bar"),
            ["another field"] = () => Click("captureFloor/Input"),
            ["another thing"] = () => { LookAt(Thing("Box").Transform.Position); ClickAt(Thing("Box").Transform.Position + Vector3.UnitY); },
        });
        Leave("in a window", () => MapEditorTerrain.instance!.biomeContainer!.GetWaterObject().Transform.Position.Y, () => OpenTab("WATER"), "waterLevel/Input", new(everywhere)
        {
            ["another tab"] = () => Click("SKY"),
            ["its cross"] = () => Click("Close"),
        });
        Assert.Empty(failures);

        void Choose()
        {
            Editor.GetEditorUI().propertiesSidebar!.Expand();
            Editor.SelectOnly(point.GetSelectableObject());
            Frames(2);
        }
    }

    private static void Leave(string place, Func<float> value, Action open, string field, Dictionary<string, Action> ways)
    {
        // Each exit gets a number of its own, 21,5 then 22.5 and so on, so a value left from the
        // exit before cannot pass. Comma and point take turns as the mark of the fraction.
        var wanted = 20f;
        foreach (var (way, leave) in ways)
        {
            // Each begins with all saved: what is typed must be news.
            Editor.OnMapSaved(Editor.Changes);
            Type(++wanted + (wanted % 2 == 0 ? ".5" : ",5"));
            leave();
            Assert.True(value() == wanted + 0.5f, $"{place}, {way}: {value()}");
            // Saving takes some frames, so its end is waited for; after the other exits the change
            // must still be unsaved.
            if (way == "Ctrl+S")
                WaitFor(() => !Editor.HasUnsavedChanges);
            else
                Assert.True(Editor.HasUnsavedChanges, $"{place}, {way}");
            // Puts away the tool or window that the exit may have opened, so the next one starts
            // alike.
            MeTools.instance.SwitchToNoopTool();
            Editor.GetEditorUI().ShowOnlyTool();
        }
        var kept = value();
        // None of the three may change the value: a number given up with Escape, an empty field
        // and a text with two commas. The field is then opened again, as its slider and text must
        // show the kept value too.
        foreach (var (text, key) in new[] { ("7", KeyCode.Escape), ("", KeyCode.Return), ("1,2,5", KeyCode.Return) })
        {
            Type(text);
            Press(key);
            Assert.Equal(kept, value());
            open();
            Assert.Equal(kept, ScreenText.Find(field)!.GetInParents<SliderWithInput>()!.GetValue());
            Assert.Equal(NumberText.Of(kept), ScreenText.Find(field)!.Get<TextField>()!.Value);
        }

        void Type(string text)
        {
            open();
            Click(field);
            // One Backspace is enough only because the click into the field marks all of its old
            // text.
            Press(KeyCode.Backspace);
            foreach (var letter in text)
                Input.Push(InputEvent.Type(letter.ToString()));
            Frames(1);
        }
    }

    private static void OpenTab(string name)
    {
        Editor.GetEditorUI().ShowOnlyLevelDetails();
        Frames(2);
        Click(name);
    }

    /// <summary>Beside windows and lists.</summary>
    private static void ClickOnLand()
    {
        PointAt(new Vector2(Window.Width * 0.25f, Window.Height * 0.15f));
        Drag(Vector2.Zero);
    }
}
