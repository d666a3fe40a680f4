/*
 * Checks the undo history of the map editor from outside, mostly by keys and mouse, and once on a
 * bare ActionHistory. The long test lets Edit roll one action after another, then undoes and
 * redoes the lot and compares the text from Save at both ends. Edit hands its work to Put,
 * SetProperty and Pull, which draw from the same dice, so a draw added anywhere shifts all later
 * edits. The short tests pin down deletion, terrain layers and the size limit.
 */
namespace Game.Tests;

/// <summary>Whatever was done can be taken back, in any order, and comes again.</summary>
public sealed class HistoryTests : EditorScreen
{
    private const int edits = 700;
    private readonly Dice dice = new(5);

    [Fact]
    public void Seven_hundred_edits_taken_back_and_done_again_leave_the_same_files()
    {
        var map = SmallMap.Make();
        // Six kinds, eight of each, make 48 things in rows of eight. That is well above the 30
        // below which Edit stops deleting, so cuts and deletions do occur.
        foreach (var (path, i) in new[] { "Goods/crate", "Buildings/church", "Special/light", "Special/sound", "Plants/reed", "Structures/lamp" }.SelectMany(path => Enumerable.Repeat(path, 8)).Select((path, i) => (path, i)))
            map.prefabs.Add(new() { name = $"{path} {i}", prefab = new(SmallMap.Id(path)), transform = new(new(i % 8 * 11 - 40, 70, i / 8 * 11 - 30), new(0, i * 7.3f, 0), Vector3.One) });
        OpenEditor(map);
        var before = Save();
        for (var i = 0; i < edits; i++)
            Edit();
        var after = Save();
        Assert.NotEqual(before, after);
        var steps = 0;
        for (; Editor.GetActionHistory().CanUndo; steps++)
            Command(KeyCode.Z);
        // An undo takes a step away, and an edit that finds no fitting property or handle adds
        // none. So fewer steps than edits are fine, but under 350 the run would prove too little.
        Assert.InRange(steps, edits / 2, edits);
        Assert.Equal(before, Save());
        // Counting down again shows that there are as many steps forward as there were back.
        for (; Editor.GetActionHistory().CanRedo; steps--)
            Command(KeyCode.Y);
        Assert.Equal((0, after), (steps, Save()));
        Assert.Empty(failures);
    }

    [Fact]
    public void What_was_deleted_brought_back_and_cut_comes_back_again()
    {
        OpenEditor(SmallMap.Make());
        var box = Thing("Box");
        Editor.SelectOnly(box.GetSelectableObject());
        Press(KeyCode.Delete);
        Command(KeyCode.Z);
        Editor.SelectOnly(box.GetSelectableObject());
        Command(KeyCode.X);
        Assert.True(box.IsDeleted());
        Command(KeyCode.Z);
        // The reference from the start is asked, so undo has to revive this very object; a new
        // copy in its place would fail.
        Assert.True(box && !box.IsDeleted());
    }

    /// <summary>Which picture a material wears is no step of the history, so it stays; the ground must not look otherwise.</summary>
    [Fact]
    public void The_ground_looks_as_it_will_be_saved_after_a_step_back()
    {
        OpenEditor(SmallMap.Make());
        var ground = Editor.editorTerrain!.GetAlphamap();
        // The step is made before the layer is added, so that undo leads back to the ground
        // without it. The picture is changed afterwards and is unknown to the step.
        Editor.AddUndoableAction(new RestoreTerrainAlphaAction(ground));
        ground.CreateLayer(Editor.materialList!.CreateDefaultMaterial());
        var material = ground.GetLayer(0).GetMaterial();
        material.SetAlbedoAsset(AssetTable.GetTexture(SmallMap.Id("Textures/snow")));
        Command(KeyCode.Z);
        Assert.Equal(2, ground.numLayers);
        Assert.Equal(material.GetSplatPrototype(), Editor.editorTerrain.GetTerrain().Data.Layers[0]);
    }

    /// <summary>Deleting everything is too much for the limit of the history, and is still taken back.</summary>
    [Fact]
    public void Large_steps_push_out_old_ones_but_never_themselves()
    {
        var history = new ActionHistory();
        var discarded = 0;
        for (var i = 0; i < 900; i++)
            history.Add(new Step(100, () => discarded++));
        // 900 steps of 100 bytes would be 90,000; only the newest 800 may stay.
        Assert.Equal(800 * 100, history.SizeInBytes());
        history.Add(new Step(ActionHistory.SIZE_LIMIT + 1, () => discarded++));
        Assert.True(history.CanUndo);
        history.Undo();
        // Nothing is left to undo, so the large step pushed out the other 800. Being pushed out
        // does not call Discard, hence 0; the next Add cuts off the undone step, which does call
        // it, hence 1.
        Assert.Equal((false, true, 0), (history.CanUndo, history.CanRedo, discarded));
        history.Add(new Step(1, () => { }));
        Assert.Equal((true, false, 1), (history.CanUndo, history.CanRedo, discarded));
    }

    private static string Save() => MapFormat.Write(DescriptorConstructorV1.ConstructFromScene(MapDescriptorSettings.Defaults));

    /// <summary>One thing that an author does, to a few things.</summary>
    private void Edit()
    {
        var things = Editor.FindObjectsToSave<MapEditorObject>();
        // One to three draws, and Distinct drops repeats: 5, 5, 9 selects two things. At least one
        // stays, which chosen[0] below relies on.
        SelectableObject[] chosen = [.. Enumerable.Range(0, dice.Range(1, 4)).Select(_ => things[dice.Range(0, things.Length)].GetSelectableObject()).Distinct()];
        Editor.SetSelection(new(chosen));
        switch (dice.Range(0, 10))
        {
            case 0 when things.Length > 30:
                Press(KeyCode.Delete);
                break;
            case 1 when things.Length > 30:
                Command(KeyCode.X);
                Put(KeyCode.V);
                break;
            case 2:
                Put(KeyCode.B);
                break;
            case 3 when Editor.GetActionHistory().CanUndo:
                Command(KeyCode.Z);
                break;
            case 4:
                SetProperty(chosen[0]);
                break;
            // Also catches the cases whose guard failed. A 5 gives 5 % 3 = 2, the scale tool; a 0
            // on a map with few things gives 0, the translate tool.
            case var tool:
                Pull(tool % 3);
                break;
        }
    }

    private void Put(KeyCode command)
    {
        LookAt(new Vector3(dice.Range(-40f, 40f), 68, dice.Range(-40f, 40f)), 60, 50);
        PointAt(new Vector2(640, 300));
        Command(command);
        Drag(new(dice.Range(-90f, 90f), 40));
    }

    private void SetProperty(SelectableObject thing)
    {
        var provider = thing.Object.GetOrCreateComponent<PropertyProvider>();
        if (provider.GetBindings() is not { Length: > 0 } bindings)
            return;
        var binding = bindings[dice.Range(0, bindings.Length)];
        // A kind of value not listed here becomes null, and the edit then ends without a step.
        object? value = binding.GetValue() switch
        {
            float number => number + dice.Range(0.1f, 3f),
            string text => text + "+",
            bool isOn => !isOn,
            Color color => color with { R = dice.Value },
            _ => null,
        };
        if (value is null)
            return;
        // The step is told only the new value, so it is made while the binding still holds the old
        // one.
        var step = new SetPropertyAction(binding, value);
        binding.SetValue(value);
        Editor.AddUndoableAction(step);
    }

    /// <summary>By the handle, as the hand does it.</summary>
    private void Pull(int tool)
    {
        Action[] tools = [MeTools.instance.SwitchToTranslateTool, MeTools.instance.SwitchToRotateTool, MeTools.instance.SwitchToScaleTool];
        tools[tool]();
        var pivot = Editor.GetSelection().GetPivot();
        LookAt(pivot, dice.Range(15f, 80f));
        Frames(2);
        var part = Scenes.FindAll<TransformGizmoPart>() is { Count: > 0 } parts ? parts[dice.Range(0, parts.Count)] : null;
        if (!part)
            return;
        // The part is activated directly, as a thin handle is hard to meet with the pointer. The
        // frame after the press lets the drag begin before the pointer moves.
        part.GetGizmo().Activate(part);
        Input.Push(InputEvent.Down(KeyCode.Mouse0));
        Frames(1);
        PointAt(Input.MousePosition + new Vector2(dice.Range(-60f, 60f), dice.Range(-60f, 60f)));
        Input.Push(InputEvent.Up(KeyCode.Mouse0));
        Frames(3);
    }

    /// <summary>
    /// Does nothing but report a size and pass on Discard, so that the limits can be tested without
    /// a map.
    /// </summary>
    private sealed class Step(long size, Action discard) : UndoableAction
    {
        public override void Undo() { }
        public override void Redo() { }
        public override void Discard() => discard();
        public override long SizeInBytes() => size;
    }
}
