/*
 * Displays what its callers tell it about one mod, without holding the mod itself. SetText,
 * SetIconTexture and the Setup methods fill the row, while the Show methods and EndLoading change
 * the look of its switch, mostly by overriding or releasing the colours of two hover transitions.
 * A click goes to ModPage, which finds the mod by this panel.
 */
namespace Game;

/// <summary>A mod in the menu: its picture, what it holds, and its switch.</summary>
public sealed class ModPanel : Component
{
    private static readonly Color off = new(0.2f, 0.2f, 0.2f), busy = new(0.5f, 0.5f, 0.5f), broken = new(1, 0, 0);

    public Text? title, description, disableText;
    public RawImage? image;
    public Button? disableButton, workshopLinkButton;
    /// <summary>The sign that turns while the mod is being loaded.</summary>
    public SceneObject? spinner;

    /// <summary>
    /// The transitions that change the colours of the mod's switch under the pointer: those of its label, and of the background behind it.
    /// </summary>
    private ButtonHoverTransition disableButtonOverlayText = null!, disableButtonGraphic = null!;

    protected override void OnCreated()
    {
        Widgets.Fill(this);
        // The order in the template counts: the label's transition has to come first and the
        // background's second. Fewer than two make the next line throw.
        var transitions = disableButton!.Object.GetAllInChildren<ButtonHoverTransition>(includeInactive: true);
        (disableButtonOverlayText, disableButtonGraphic) = (transitions[0], transitions[1]);
        disableButton.Clicked += OnClickToggleEnabled;
    }

    public void OnClickToggleEnabled() => ModPage.instance!.UserWantsToToggle(this);

    public void SetText(string name, string text)
    {
        Name = title!.Value = name;
        description!.Value = text;
    }

    public void SetIconTexture(Texture texture) => (image!.Texture, image.Color) = (texture, Color.White);
    public void SetupWorkshopMod(ulong itemId) => workshopLinkButton!.Object.SetActive(true);
    public void SetupStagedMod() => workshopLinkButton!.Object.SetActive(false);

    public void ShowEnabled()
    {
        // While the mod is on, the label names what a click does; while it is off, it names the
        // state.
        disableText!.Value = GameManager.Localized("关闭", "DISABLE");
        disableButtonGraphic.ReleaseOverride();
        disableButtonOverlayText.ReleaseOverride();
    }

    public void ShowDisabled()
    {
        disableText!.Value = GameManager.Localized("已关闭", "DISABLED");
        disableButtonGraphic.OverrideColor(off);
        disableButtonOverlayText.OverrideColor(Color.White);
    }

    public void ShowError(string message)
    {
        disableButton!.Interactable = false;
        // With the transitions off, they no longer drive the colours, and the red written directly
        // can stay. No method here turns them on again.
        disableButtonGraphic.Enabled = disableButtonOverlayText.Enabled = false;
        disableButtonGraphic.overlayGraphic!.Color = broken;
        disableText!.Value = GameManager.Localized("错误", "ERROR");
        description!.Value = message;
    }

    public void ShowLoading()
    {
        disableButtonGraphic.OverrideColor(busy);
        disableButton!.Interactable = false;
        spinner!.SetActive(true);
    }

    /// <summary>
    /// Also makes the switch clickable again after ShowError, which is why ModPage does not call it
    /// for a broken mod.
    /// </summary>
    public void EndLoading()
    {
        disableButtonGraphic.ReleaseOverride();
        disableButton!.Interactable = true;
        spinner!.SetActive(false);
    }
}
