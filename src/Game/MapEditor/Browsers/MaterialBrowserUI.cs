/*
 * Keeps a row for each material of the map and lets the name field and the two texture pickers
 * edit the selected one. Their change events write straight into that material and count a change
 * of the map. Showing the window refills the rows and selects the first, so a caller that wants
 * another one selected calls SetMode, SetCallback, Show and then SelectMaterial, as MaterialPicker
 * does. The caller reads the answer from GetSelectedMaterial when its callback runs.
 */
namespace Game;

/// <summary>The materials of the map. The author makes, names, changes and removes them here, or picks one for something else.</summary>
public sealed class MaterialBrowserUI : AnsweringWindow
{
    public enum Mode { Browse, Select }

    /// <summary>
    /// Ties a material to its row and the row's picture, so that an edit can update them in place
    /// without refilling the list.
    /// </summary>
    private sealed record MaterialInfo(MapEditorMaterial material, Toggle item, RawImage preview);

    public ListViewToggle? listView;
    public InputWithText? inputName;
    public TexturePicker? albedoPicker, normalPicker;
    public Button? buttonClose, buttonAdd, buttonSelect, buttonCancel, buttonRemove;

    private readonly List<MaterialInfo> materials = [];
    private Mode mode;
    /// <summary>
    /// Either null or an entry of materials; RefreshMaterialList renews both together.
    /// </summary>
    private MaterialInfo? selection;
    private MaterialList materialList = null!;

    /// <summary>Sets what the window is opened for. It is closed first, so whoever had it open before gets no material.</summary>
    public void SetMode(Mode mode)
    {
        Hide();
        this.mode = mode;
    }

    public MapEditorMaterial? GetSelectedMaterial() => selection?.material;
    public bool IsMaterialSelected() => selection is not null;

    /// <summary>Selects a material in the list. One that is not in it changes nothing.</summary>
    public void SelectMaterial(MapEditorMaterial? material)
    {
        // Compared by reference, so a different material with the same name does not match. Null
        // matches no row and keeps the current selection.
        if (materials.Find(info => ReferenceEquals(info.material, material)) is { } known)
            SelectMaterial(known);
    }

    protected override void OnCreated() => Widgets.Fill(this);

    protected override void OnInitialize()
    {
        materialList = MapEditor.instance!.materialList!;
        inputName!.onTextChanged += MaterialNameChanged;
        albedoPicker!.onTextureChanged += AlbedoTextureChanged;
        normalPicker!.onTextureChanged += NormalTextureChanged;
        buttonAdd!.Clicked += CreateNewMaterial;
        buttonRemove!.Clicked += RemoveSelectedMaterial;
        // Close and Select give the same answer; OnShow decides by the mode which of the two is
        // visible.
        buttonClose!.Clicked += () => Close(DialogResult.Ok);
        buttonSelect!.Clicked += () => Close(DialogResult.Ok);
        buttonCancel!.Clicked += () => Close(DialogResult.Cancel);
    }

    protected override void OnShow()
    {
        base.OnShow();
        buttonClose!.Object.SetActive(mode == Mode.Browse);
        buttonSelect!.Object.SetActive(mode == Mode.Select);
        buttonCancel!.Object.SetActive(mode == Mode.Select);
        RefreshMaterialList();
    }

    /// <summary>Fills the list again when materials were added or removed, which undo and redo can do, too.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        // Just the counts are compared. A rename leaves them equal, and MaterialNameChanged
        // updates the row for it.
        if (materials.Count != materialList.Count)
            RefreshMaterialList();
    }

    private void RefreshMaterialList()
    {
        listView!.Clear();
        materials.Clear();
        // The old selection belongs to a row that is gone. It stays null when the map has no
        // materials, so code that uses it has to test for that.
        selection = null;
        foreach (var material in materialList)
            AddToListView(material);
        if (materials.Count > 0)
            SelectMaterial(materials[0]);
    }

    private void AddToListView(MapEditorMaterial material)
    {
        // The entry does not exist yet when the click action is made, so the action passes the
        // material and the public overload finds the entry later.
        var item = listView!.Add(material.name, () => SelectMaterial(material));
        var info = new MaterialInfo(material, item, item.GetInChildren<RawImage>(includeInactive: true)!);
        info.preview.ShowPicture(material.GetAlbedoTexture());
        materials.Add(info);
    }

    private void SelectMaterial(MaterialInfo info)
    {
        selection = info;
        info.item.IsOn = true;
        listView!.Get<ScrollView>()!.ScrollTo(RectTransform.Of(info.item.Object));
        // The name is set without an event, and TexturePicker.SetTexture raises none, so merely
        // selecting a material does not count as a change of the map.
        inputName!.input!.SetWithoutEvent(info.material.name);
        albedoPicker!.SetTexture(info.material.GetAlbedoAsset());
        normalPicker!.SetTexture(info.material.GetNormalAsset());
    }

    private void CreateNewMaterial()
    {
        AddToListView(materialList.CreateDefaultMaterial());
        // AddToListView appends its entry, so the new material is the last one.
        SelectMaterial(materials[^1]);
        MapEditor.instance!.CountChange();
    }

    private void RemoveSelectedMaterial()
    {
        if (selection is not { material: var material })
            return;
        // Use on the terrain forbids removal, use by objects needs a Yes, and an unused material
        // goes at once. The terrain is tested first, so a material used by both is refused without
        // a question.
        if (MapEditorTerrain.IsMaterialInUse(material))
            MessageUI.ShowMessage("This material cannot be removed. It is used on the terrain.", "Remove material");
        else if (!MePrimitiveObject.IsMaterialInUse(material))
            RemoveMaterial(material);
        else
            MessageUI.ShowQuestion("This material is used by objects in this level. Removing it will leave these object with a missing (pink) material.\r\n\r\nAre you sure you want to remove this material?", "Remove material", box =>
            {
                // Removes the material that was selected when the question was asked, even if the
                // selection has changed since.
                if (box.GetDialogResult() == MessageUI.DialogResult.Yes)
                    RemoveMaterial(material);
            });
    }

    private void RemoveMaterial(MapEditorMaterial material)
    {
        // The undo action is created while the material is still in the list. The refill
        // afterwards selects the first remaining material.
        MapEditor.instance!.AddUndoableAction(new RemoveMaterialAction(materialList, material));
        materialList.Remove(material);
        RefreshMaterialList();
    }

    private void MaterialNameChanged(string name)
    {
        if (selection is null)
            return;
        selection.material.name = name;
        // Changing the row's text in place keeps the selection; a refill would jump to the first
        // material.
        selection.item.SetText(name);
        MapEditor.instance!.CountChange();
    }

    private void AlbedoTextureChanged(TextureAsset asset)
    {
        if (selection is null)
            return;
        selection.material.SetAlbedoAsset(asset);
        selection.preview.ShowPicture(selection.material.GetAlbedoTexture());
        MapEditor.instance!.CountChange();
    }

    private void NormalTextureChanged(TextureAsset asset)
    {
        // The row's picture shows the albedo texture, so a new normal texture needs no update
        // there.
        selection?.material.SetNormalAsset(asset);
        MapEditor.instance!.CountChange();
    }
}
