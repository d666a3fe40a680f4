/*
 * Connects toggles, sliders and buttons to two brushes held by MeTools, one for the height of the
 * ground and one for its paint. A toggle that goes on changes the current tool through its Changed
 * event; Show and Expand go the other way and fit the toggles to the tool in use. The layer rows
 * mirror the alphamap: OnFrame compares its layers with those listed last, so code that adds or
 * removes a layer need not refresh the list. Adding or removing a layer and automatic painting
 * record an undo step first.
 */
using System.Runtime.InteropServices;

namespace Game;

/// <summary>
/// The sidebar for the terrain brushes: what they do, how large and how strong they are, and the layers that the ground is painted with.
/// </summary>
public sealed class TerrainSidebarUI : SidebarBase
{
    public Toggle? toggleRaise, toggleFlatten, toggleSmooth, togglePaint;
    public SliderWithInput? sliderBrushSize, sliderBrushIntensity;
    public Button? buttonAddLayer, buttonRemoveLayer, buttonEditLayerMaterial, buttonAutoPaint;
    public ListViewToggle? listViewLayers;

    private MapEditorTerrain editorTerrain = null!;
    /// <summary>
    /// A copy of the layers as last listed, in row order; OnFrame detects changes against it.
    /// </summary>
    private TerrainAlphamap.Layer[] shownLayers = [];

    private static TerrainHeightTool heightBrush => MeTools.instance.terrainHeightTool;
    private static TerrainAlphaTool alphaBrush => MeTools.instance.terrainAlphaTool;

    public override void Show()
    {
        // Must come first: the first call runs DoInitialize, which sets the terrain and the slider
        // values that the next lines read.
        base.Show();
        BrushSizeChanged(sliderBrushSize!.GetValue());
        FollowBrush();
        BuildLayerList();
    }

    public override void Expand()
    {
        base.Expand();
        FollowBrush();      // folded up, the toggles do not switch each other off
    }

    /// <summary>Fits the toggles to the current brush, which may have been chosen elsewhere.</summary>
    private void FollowBrush()
    {
        // Three cases: if the paint tool is current, its toggle goes on. If paint is marked but
        // another tool is current, Raise takes over, and its event also makes the height tool
        // current. Otherwise only the operation is set from the marked toggle, for example Smooth,
        // and the current tool stays as it is.
        if (MeTools.instance.IsCurrent<TerrainAlphaTool>())
            togglePaint!.IsOn = true;
        else if (togglePaint!.IsOn)
            toggleRaise!.IsOn = true;
        else
            heightBrush.SetOperation(toggleSmooth!.IsOn ? TerrainHeightTool.Operation.Smooth : toggleFlatten!.IsOn ? TerrainHeightTool.Operation.Flatten : TerrainHeightTool.Operation.Raise);
    }

    public void SwitchToRaiseOperation(bool on) => SwitchTo(TerrainHeightTool.Operation.Raise, on);
    public void SwitchToSmoothOperation(bool on) => SwitchTo(TerrainHeightTool.Operation.Smooth, on);
    public void SwitchToFlattenOperation(bool on) => SwitchTo(TerrainHeightTool.Operation.Flatten, on);

    public void SwitchToAlphaBrush(bool on)
    {
        if (on)
            MeTools.instance.SwitchToTerrainAlphaTool();
    }

    protected override void OnCreated() => Widgets.Fill(this);

    protected override void DoInitialize()
    {
        base.DoInitialize();
        editorTerrain = editor.GetEditorTerrain();
        toggleRaise!.Changed += SwitchToRaiseOperation;
        toggleFlatten!.Changed += SwitchToFlattenOperation;
        toggleSmooth!.Changed += SwitchToSmoothOperation;
        togglePaint!.Changed += SwitchToAlphaBrush;
        sliderBrushSize!.SetRange(1, 1000, 100);
        sliderBrushSize.SetValue(20);
        sliderBrushIntensity!.SetRange(1, 100);
        sliderBrushIntensity.SetValue(50);
        // Subscribed after the starting values are set, so those do not pass through the handlers;
        // Show hands the size to the brushes itself.
        sliderBrushSize.onValueChanged += BrushSizeChanged;
        sliderBrushIntensity.onValueChanged += BrushIntensityChanged;
        buttonAddLayer!.Clicked += AddLayer;
        buttonRemoveLayer!.Clicked += RemoveLayer;
        buttonEditLayerMaterial!.Clicked += EditLayerMaterial;
        buttonAutoPaint!.Clicked += RunPileTexturer;
        // Marks the toggle without its event, so that preparing the sidebar does not change the
        // editor's current tool.
        toggleRaise.SetWithoutEvent(true);
    }

    /// <summary>Lists the layers anew when some came or went. Undo and redo do that, too.</summary>
    protected override void OnFrame()
    {
        if (!CollectionsMarshal.AsSpan(editorTerrain.GetAlphamap().GetLayers()).SequenceEqual(shownLayers))
            BuildLayerList();
    }

    private void SwitchTo(TerrainHeightTool.Operation operation, bool on)
    {
        // Changed also reports a toggle going off; reacting to that would bring back the operation
        // just left.
        if (!on)
            return;
        MeTools.instance.SwitchToTerrainHeightTool();
        heightBrush.SetOperation(operation);
    }

    private void BrushSizeChanged(float value)
    {
        heightBrush.SetSize(value);
        alphaBrush.SetSize(value);
    }

    private void BrushIntensityChanged(float value)
    {
        // The brushes take a fraction of the slider's maximum: 50 of 100 becomes 0.5, and the
        // lowest setting, 1, becomes 0.01.
        heightBrush.SetIntensity(value / sliderBrushIntensity!.GetMaximumValue());
        alphaBrush.SetIntensity(value / sliderBrushIntensity.GetMaximumValue());
    }

    private void BuildLayerList()
    {
        // Copied, because the live list changes in place and would otherwise always equal itself
        // in OnFrame.
        shownLayers = [.. editorTerrain.GetAlphamap().GetLayers()];
        listViewLayers!.Clear();
        foreach (var layer in shownLayers)
        {
            var row = listViewLayers.Add(layer.GetName(), () => SelectLayer(layer));
            row.GetInChildren<RawImage>(includeInactive: true)!.ShowPicture(layer.GetMaterial().GetAlbedoTexture());
            // Set without the event: otherwise marking the active row would run SelectLayer and
            // switch to the paint brush during a mere rebuild.
            row.SetWithoutEvent(ReferenceEquals(layer, alphaBrush.GetActiveLayer()));
        }
    }

    private void SelectLayer(TerrainAlphamap.Layer layer)
    {
        alphaBrush.SetActiveLayer(layer);
        // Choosing a layer implies painting: the toggle's event makes the paint tool current.
        togglePaint!.IsOn = true;
    }

    private void AddLayer()
    {
        const int most = TerrainData.MostLayers;
        if (editorTerrain.GetAlphamap().numLayers >= most)
            MessageUI.ShowMessage(GameManager.Localized($"地面最多只能有 {most} 个图层。", $"The ground can have no more than {most} layers."), "Add layer");
        else
            MessageUI.ShowPrompt("Enter a new material name", "Add layer", multiLangConst.GetValue("New layer"), box =>
            {
                if (box.GetDialogResult() == MessageUI.DialogResult.Ok)
                    AddLayer(box.GetInputText());
            });
    }

    private void AddLayer(string name)
    {
        var material = editor.materialList!.CreateDefaultMaterial();
        material.name = name;
        RememberLayers();
        alphaBrush.SetActiveLayer(editorTerrain.GetAlphamap().CreateLayer(material));
        ShowMaterial(material);
    }

    private void RemoveLayer()
    {
        // The layer is held from here on, so the answer applies to the one that was active when
        // the question came up, even if another is chosen meanwhile.
        if (alphaBrush.GetActiveLayer() is not { } layer)
            return;
        if (!editorTerrain.CanRemoveLayer(layer))
            MessageUI.ShowMessage("This layer cannot be removed.", "Remove layer");
        else
            MessageUI.ShowQuestion("Are you sure you want to remove this layer?", "Remove layer", box =>
            {
                if (box.GetDialogResult() != MessageUI.DialogResult.Yes)
                    return;
                RememberLayers();
                editorTerrain.GetAlphamap().RemoveLayer(layer);
            });
    }

    private void EditLayerMaterial()
    {
        if (alphaBrush.GetActiveLayer() is { } layer)
            ShowMaterial(layer.GetMaterial());
    }

    private void ShowMaterial(MapEditorMaterial material)
    {
        editorUI.ShowOnlyMaterialBrowser();
        // A row keeps the picture it got when it was built, and OnFrame looks only at the layers,
        // so the material browser needs this callback to have the rows built anew.
        editorUI.materialBrowser!.SetCallback(this, _ => BuildLayerList());
        editorUI.materialBrowser.SelectMaterial(material);
    }

    /// <summary>
    /// Paints the whole ground by the rules of its <see cref="PileTexturer"/>. Heights in these rules are measured from the water, even if the
    /// author has raised or lowered it.
    /// </summary>
    private void RunPileTexturer()
    {
        // Without a living texturer nothing happens, and no undo step is recorded.
        if (editorTerrain.biomeContainer!.GetPileTexturer() is not { IsAlive: true } texturer)
            return;
        RememberLayers();
        // Set anew on each run, before the rules are applied, as the water may have moved since: a
        // water offset of 3 gives -3.
        texturer.heightOffset = -editorTerrain.biomeContainer.GetWaterOffsetFromOriginal();
        editorTerrain.GetAlphamap().ApplyPileTexturer(texturer);
    }

    /// <summary>
    /// Call this before changing layers or paint, so that undo returns to the state before the
    /// change.
    /// </summary>
    private void RememberLayers() => editor.AddUndoableAction(new RestoreTerrainAlphaAction(editorTerrain.GetAlphamap()));
}
