/*
 * Holds one chosen material and shows its name and picture. A click opens the editor's shared
 * material browser, whose answer comes back through a callback. An Ok with a different material
 * updates the picker and raises onMaterialChanged, while SetMaterial and ShowNothing change the
 * display without raising it.
 */
namespace Game;

/// <summary>Shows one of the map's materials; a click on it picks another one.</summary>
public sealed class MaterialPicker : Component
{
    public Text? textDescription, textMaterialName;
    public RawImage? imagePreview;
    public Button? buttonPick;

    /// <summary>Raised only when the player picks another material.</summary>
    public event Action<MapEditorMaterial?>? onMaterialChanged;

    private MapEditorMaterial? selectedMaterial;

    public MapEditorMaterial? GetTexture() => selectedMaterial;
    public void SetDescription(string text) => textDescription!.Value = text;

    public void SetMaterial(MapEditorMaterial? material)
    {
        selectedMaterial = material;
        textMaterialName!.Value = material?.name ?? multiLangConst.GetValue(TexturePicker.NO_TEXTURE_NAME);
        imagePreview!.ShowPicture(material is null ? MapEditor.instance!.materialList!.defaultAlbedoTexture : material.GetAlbedoTexture());
    }

    /// <summary>Leaves the picker empty, for several things with different materials.</summary>
    public void ShowNothing()
    {
        // With null stored, any material confirmed in the browser differs from it and is reported
        // as a change.
        selectedMaterial = null;
        textMaterialName!.Value = "";
        imagePreview!.ShowPicture(null);
    }

    protected override void OnCreated() => Widgets.Fill(this);
    protected override void OnStarted() => buttonPick!.Clicked += PickTexture;

    private void PickTexture()
    {
        var materialBrowser = MapEditor.instance!.GetEditorUI().materialBrowser!;
        // SetMode hides the browser, so it comes before SetCallback and Show; after them it would
        // close the window just opened.
        materialBrowser.SetMode(MaterialBrowserUI.Mode.Select);
        materialBrowser.SetCallback(this, MaterialBrowserClosed);
        materialBrowser.Show();
        // Follows Show because OnShow selects the first row, which would override an earlier
        // choice. For null that first row stays selected.
        materialBrowser.SelectMaterial(selectedMaterial);
    }

    private void MaterialBrowserClosed(AnsweringWindow.DialogResult result)
    {
        var chosen = MapEditor.instance!.GetEditorUI().materialBrowser!.GetSelectedMaterial();
        if (result != AnsweringWindow.DialogResult.Ok || ReferenceEquals(chosen, selectedMaterial))
            return;
        SetMaterial(chosen);
        onMaterialChanged?.Invoke(chosen);
    }
}
