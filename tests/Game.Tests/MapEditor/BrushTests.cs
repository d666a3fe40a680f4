/*
 * Strokes the ground of an open editor with its terrain brushes and checks the raw heights, layer
 * weights and undo history that result. The tests follow one order: open the small map, open the
 * terrain sidebar, mark a brush, then aim, because a place on the land becomes a pixel through the
 * camera as it stands at that moment. Heights and weights are copied before and after a stroke, so
 * that undo and redo can be compared sample by sample.
 */
namespace Game.Tests;

/// <summary>The ground under an author's brush, in the middle of the map and at its edges.</summary>
public sealed class BrushTests : EditorScreen
{
    [Fact]
    public void The_brush_that_is_marked_is_the_one_that_works_also_when_its_list_was_folded_up()
    {
        OpenEditor(SmallMap.Make());
        // Paint is marked, the GROUND heading is clicked, and the sidebar is left for another tool
        // and entered again. The mark and the tool in use must then agree: raise is marked and the
        // height tool is current.
        foreach (var widget in new[] { "toggleTerrain", "togglePaint", "GROUND", "toggleSelect", "toggleTerrain", "GROUND" })
            Click(widget);
        var sidebar = Editor.GetEditorUI().terrainSidebar!;
        Assert.Equal((false, true), (sidebar.togglePaint!.IsOn, sidebar.toggleRaise!.IsOn));
        Assert.True(MeTools.instance.IsCurrent<TerrainHeightTool>());
    }

    /// <summary>
    /// Looked up anew at each use, so it must not be read before OpenEditor has run.
    /// </summary>
    private static Terrain Ground => Editor.editorTerrain!.GetTerrain();

    [Theory]
    [InlineData("toggleRaise", 0, 0)]
    [InlineData("toggleRaise", 254, -3)]
    [InlineData("toggleRaise", -255, -255)]
    [InlineData("toggleSmooth", 40, -255)]
    [InlineData("toggleFlatten", -254, 60)]
    [InlineData("togglePaint", 0, 0)]
    [InlineData("togglePaint", -255, 254)]
    [InlineData("togglePaint", 254, 254)]
    public void A_stroke_changes_the_ground_under_the_brush_and_is_one_step(string brush, float x, float z)
    {
        OpenEditor(SmallMap.Make());
        Click("toggleTerrain");
        Click(brush);
        // Painting needs a layer as well as a brush. Sand is the second of the two layers, the one
        // whose weights Now reads.
        if (brush == "togglePaint")
            Click("Sand");
        // The height comes from the ground itself. The view is slanted, so a point above or below
        // the surface would put the pointer over another spot.
        var place = new Vector3(x, Ground.HeightAt(new Vector3(x, 0, z)), z);
        LookAt(place, 60, 50);
        PointAt(place);
        var before = Now();
        Drag(new Vector2(12, 0));
        var after = Now();

        // 20 m across, and the pointer went some two metres.
        var changed = Enumerable.Range(0, before.Length).Where(i => before[i] != after[i]).Select(PlaceOf).ToArray();
        // Samples lie one metre apart, so a full disc of 10 m radius covers about 314 of them and
        // one in a corner about a quarter of that. The range leaves room for both and for the
        // pointer's way.
        Assert.InRange(changed.Length, 20, 700);
        // 10 m of radius and about 2 m of way, with a little to spare.
        Assert.All(changed, spot => Assert.InRange(Vector2.Distance(spot, new(x, z)), 0, 14));
        // All heights would take 513 * 513 * 4 = 1,052,676 bytes, so a step that kept a copy of
        // the whole ground would fail here.
        Assert.InRange(Editor.GetActionHistory().SizeInBytes(), 1, 400_000);

        Command(KeyCode.Z);
        Assert.Equal(before, Now());
        // One undo brought everything back and nothing is left to undo, which proves that the
        // whole stroke was a single step.
        Assert.False(Editor.GetActionHistory().CanUndo);
        Command(KeyCode.Y);
        Assert.Equal(after, Now());
        Assert.Empty(failures);

        // Weights of the two layers alternate, so the odd places hold the second layer. ToArray
        // makes a copy that later strokes cannot change.
        float[] Now() => brush == "togglePaint" ? [.. Ground.Data.Weights.ToArray().Where((_, i) => i % 2 == 1)] : Ground.Data.Heights.Samples.ToArray();
        // Rows follow each other along z. Height sample 131584 is column 256 of row 256, thus the
        // middle (0, 0); weights belong to the cells between, so cell 0 has its centre at (-255.5,
        // -255.5).
        Vector2 PlaceOf(int index) => brush == "togglePaint" ? new Vector2(index % 512, index / 512) - new Vector2(255.5f) : new Vector2(index % 513, index / 513) - new Vector2(256);
    }

    [Fact]
    public void Ground_is_lowered_and_made_as_high_as_another_place()
    {
        OpenEditor(SmallMap.Make());
        Click("toggleTerrain");
        var (low, high) = (new Vector3(0, 0, -100), new Vector3(0, 0, 100));
        (low.Y, high.Y) = (Ground.HeightAt(low), Ground.HeightAt(high));
        Hold(low);
        Assert.InRange(Ground.HeightAt(low), 0, low.Y - 0.2f);
        Click("toggleFlatten");
        Hold(high);
        // With Control held, the flatten brush leaves this place as it was. The plain click on the
        // low place afterwards must bring that one to this height.
        Assert.Equal(high.Y, Ground.HeightAt(high), 2);
        LookAt(low, 60, 50);
        ClickAt(low);
        Assert.Equal(high.Y, Ground.HeightAt(low), 1);

        static void Hold(Vector3 place)
        {
            LookAt(place, 60, 50);
            Input.Push(InputEvent.Down(KeyCode.LeftControl));
            Frames(1);
            ClickAt(place);
            Input.Push(InputEvent.Up(KeyCode.LeftControl));
            Frames(1);
        }
    }

    [Fact]
    public void Ground_that_was_dug_out_to_the_bottom_rises_at_once()
    {
        OpenEditor(SmallMap.Make());
        Click("toggleTerrain");
        var place = new Vector3(0, Ground.HeightAt(Vector3.Zero), 0);
        // Looking almost straight down keeps the pointer over the same spot however deep the
        // ground sinks.
        LookAt(place, 150, 89.9f);
        PointAt(place);
        Input.Push(InputEvent.Down(KeyCode.LeftControl));
        Stroke(600);
        Input.Push(InputEvent.Up(KeyCode.LeftControl));
        Frames(1);
        Assert.Equal(0, Ground.HeightAt(place));
        // Ten frames are enough only if digging stopped counting at the bottom; a depth gathered
        // below zero would have to be made good first.
        Stroke(10);
        Assert.InRange(Ground.HeightAt(place), 1, 5);

        static void Stroke(int frames)
        {
            Input.Push(InputEvent.Down(KeyCode.Mouse0));
            Frames(frames);
            Input.Push(InputEvent.Up(KeyCode.Mouse0));
            Frames(1);
        }
    }

    [Fact]
    public void Layers_come_and_go_and_come_back()
    {
        OpenEditor(SmallMap.Make());
        Click("toggleTerrain");
        var before = Ground.Data.Weights.ToArray();
        Click("buttonAddLayer");
        // The window closes under the pointer; the ground below must not feel the click.
        PointAt(RectTransform.Of(ScreenText.Find("buttonOk")!).WorldRect.Center);
        Drag(Vector2.Zero);
        Assert.Equal(["Grass", "Sand", "New layer"], Editor.editorTerrain!.GetAlphamap().GetLayers().Select(layer => layer.GetName()));
        Assert.Equal(3, Ground.Data.Layers.Count);
        Press(KeyCode.Escape);
        Command(KeyCode.Z);
        Assert.Equal(2, Editor.editorTerrain.GetAlphamap().numLayers);
        // Compares the number of weights as well as their values, so nothing of the third layer
        // may stay behind.
        Assert.Equal(before, Ground.Data.Weights);
        Assert.Empty(failures);
    }

    [Fact]
    public void A_click_on_a_layer_always_means_painting_and_none_is_made_that_nobody_would_see()
    {
        OpenEditor(SmallMap.Make());
        Click("toggleTerrain");
        Assert.False(MeTools.instance.IsCurrent<TerrainAlphaTool>());
        Click("listViewLayers/Grass");      // it is marked already
        Assert.True(MeTools.instance.IsCurrent<TerrainAlphaTool>());

        var ground = Editor.editorTerrain!.GetAlphamap();
        // Fills the layers up to the limit without the button, so that the next click on it is the
        // first one that has to be refused.
        while (ground.numLayers < TerrainData.MostLayers)
            ground.CreateLayer(Editor.materialList!.CreateDefaultMaterial());
        Frames(2);
        Assert.True(Shows("listViewLayers/New Material"));
        Click("buttonAddLayer");
        Assert.True(Shows("The ground can have no more than 12 layers."));
        Click("buttonOk");
        Assert.Equal(TerrainData.MostLayers, ground.numLayers);
    }
}
