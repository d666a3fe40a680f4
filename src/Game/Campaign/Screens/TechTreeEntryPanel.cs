/*
 * Draws a single technology of the tree and offers it for sale. TechTreeUi copies the prefab and
 * calls SetEntry first, which fills the fields that the other methods use and leaves the panel in
 * its locked look. After that, TechTreeUi.UpdateState calls OnAvailable or OnUnlocked as the
 * player's side progresses. A click on the button goes to the campaign, and a successful purchase
 * comes back through UpdateState, because it can open up other entries too.
 */
namespace Game;

/// <summary>One technology on the screen: what it is, what it costs, and whether it is known, available or still locked.</summary>
public sealed class TechTreeEntryPanel : Component, IPointerEnterHandler, IPointerExitHandler
{
    private const float PALE = 0.4f;

    public Color lockedColor = new(0.1f, 0.1f, 0.1f, 0.4f), availableColor = new(0.1f, 0.1f, 0.1f), unlockedColor = new(0, 0, 1);
    /// <summary>Whether the details open on the side with more room.</summary>
    public bool automaticHoverPanelPosition = true;
    public Text? title, description;
    public Image? icon;
    public Button? unlockButton;
    public SceneObject? hoverPanel;

    private Graphic background = null!;
    private Text unlockText = null!;
    private TechTreeUi parentUi = null!;
    private TechTreeEntry entry = null!;

    /// <summary>
    /// Call this once per panel: it adds a click handler each time, and a second call would try to
    /// buy twice on one click.
    /// </summary>
    public void SetEntry(TechTreeUi ui, TechTreeEntry shown)
    {
        Widgets.Fill(this);
        (parentUi, entry) = (ui, shown);
        (background, unlockText) = (Get<Graphic>()!, unlockButton!.GetInChildren<Text>()!);
        title!.Value = GameManager.Localized(entry.nameCn, entry.name);
        description!.Value = GameManager.Localized(entry.descriptionCn, entry.description);
        icon!.Sprite = entry.icon;
        unlockText.Value = string.Format(GameManager.Localized("解锁：{0}{1}", "UNLOCK FOR {0}{1}"), entry.price, ConquestCampaign.GetResourceSpriteTag(entry.techTree.defaultPriceResource))
            + string.Concat(entry.additionalCosts.Select(cost => $"  {cost.amount}{ConquestCampaign.GetResourceSpriteTag(cost.type)}"));
        unlockButton.Clicked += OnUnlockClicked;
        // The tree's data counts Y downwards and the screen counts it upwards, so an entry at
        // (100, 50) is placed at (100, -50).
        RectTransform.Of(Object).AnchoredPosition = entry.position * new Vector2(1, -1);
        SetupHoverPanelPosition();
        hoverPanel!.SetActive(false);
        unlockText.Color = Styles.Color("dim");
        // UpdateState has no call for locked entries, so this look stays until the entry becomes
        // available or known.
        Paint(lockedColor, PALE, isForSale: false);
    }

    public void OnAvailable()
    {
        Paint(availableColor, 1, isForSale: true);
        // The price only changes the colours here. The button stays clickable when the side can't
        // pay, and TryUnlockTechTreeEntry decides on the click.
        var canPay = CampaignBase.instance.CanAffordMultiTransaction(CampaignBase.instance.playerTeam, entry.GetResourceTransactionAmount());
        unlockText.Color = Styles.Color(canPay ? "onAccent" : "alarm");
        unlockButton!.Style = canPay ? "primary" : "normal";
    }

    public void OnUnlocked()
    {
        Paint(unlockedColor, 1, isForSale: false);
        unlockButton!.Object.SetActive(false);
    }

    private void Paint(Color color, float strength, bool isForSale)
    {
        background.Color = color;
        icon!.Color = Color.White with { A = strength };
        unlockButton!.Interactable = isForSale;
    }

    private void OnUnlockClicked()
    {
        if (CampaignBase.instance.TryUnlockTechTreeEntry(CampaignBase.instance.playerTeam, entry))
            parentUi.UpdateState();
    }

    public Vector2 GetArrowOutputPosition() => Edge(-0.5f);
    public Vector2 GetArrowInputPosition() => Edge(0.5f);

    /// <summary>
    /// A side of -0.5 gives the lower edge and 0.5 the upper one, measured from the anchored
    /// position: with a height of 60, that is 30 below or above it. Arrows thus leave a parent at
    /// the bottom and enter a child at the top.
    /// </summary>
    private Vector2 Edge(float side)
    {
        var rect = RectTransform.Of(Object);
        return rect.AnchoredPosition + new Vector2(0, rect.SizeDelta.Y * side);
    }

    private void SetupHoverPanelPosition()
    {
        if (!automaticHoverPanelPosition)
            return;
        // This reads the container's width, so the container must have its final size before
        // SetEntry runs. In a container 1000 wide, an entry at X 300 opens its details to the
        // right: they hang with their left edge (pivot 0) on the panel's right edge (anchor 1).
        var opensRight = entry.position.X < parentUi.panelContainer.SizeDelta.X / 2;
        var details = RectTransform.Of(hoverPanel!);
        (details.AnchorMin, details.AnchorMax) = (details.AnchorMin with { X = opensRight ? 1 : 0 }, details.AnchorMax with { X = opensRight ? 1 : 0 });
        details.Pivot = details.Pivot with { X = opensRight ? 0 : 1 };
    }

    public void OnPointerEnter(PointerEvent pointer)
    {
        hoverPanel!.SetActive(true);
        // Later siblings are drawn over earlier ones, so the details aren't covered by
        // neighbouring panels.
        Transform.SiblingIndex = Transform.Parent!.Children.Count - 1;
    }

    public void OnPointerExit(PointerEvent pointer) => hoverPanel!.SetActive(false);
}
