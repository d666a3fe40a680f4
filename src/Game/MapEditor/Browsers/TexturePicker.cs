/*
 * Holds one chosen texture and shows its name and picture. A click opens the editor's shared
 * texture browser, which answers through a callback. SetTexture raises no event, so a window can
 * fill the picker without this looking like an edit.
 */
namespace Game;

/// <summary>Shows a texture; a click on it picks another one.</summary>
public sealed class TexturePicker : Component
{
    /// <summary>
    /// Also names the empty row in TextureBrowserUI and a missing material in MaterialPicker; each
    /// passes it through multiLangConst.
    /// </summary>
    public const string NO_TEXTURE_NAME = "(none)";

    public Text? textDescription, textTextureName;
    public RawImage? imagePreview;
    public Button? buttonPick;

    /// <summary>Raised only when the player picks another texture.</summary>
    public event Action<TextureAsset>? onTextureChanged;

    private TextureAsset selectedTexture;

    public TextureAsset GetTexture() => selectedTexture;
    public void SetDescription(string text) => textDescription!.Value = text;

    public void SetTexture(TextureAsset asset)
    {
        selectedTexture = asset;
        textTextureName!.Value = multiLangConst.GetValue(asset.texture?.Name ?? NO_TEXTURE_NAME);
        imagePreview!.ShowPicture(asset.HasValue ? asset.texture : MapEditor.instance!.materialList!.missingAlbedoTexture);
    }

    protected override void OnCreated() => Widgets.Fill(this);
    protected override void OnStarted() => buttonPick!.Clicked += PickTexture;

    private void PickTexture()
    {
        var textureBrowser = MapEditor.instance!.GetEditorUI().textureBrowser!;
        // Handed over before the window opens, so that OK without a new pick returns the same
        // texture and changes nothing.
        textureBrowser.SetSelectedTexture(selectedTexture);
        textureBrowser.SetCallback(this, TextureBrowserClosed);
        textureBrowser.Show();
    }

    private void TextureBrowserClosed(AnsweringWindow.DialogResult result)
    {
        var chosen = MapEditor.instance!.GetEditorUI().textureBrowser!.GetSelectedTexture();
        if (result != AnsweringWindow.DialogResult.Ok || chosen == selectedTexture)
            return;
        // Set before the event, so a handler that calls GetTexture already gets the new texture.
        SetTexture(chosen);
        onTextureChanged?.Invoke(chosen);
    }
}
