namespace Game;

/// <summary>
/// A small mark on the map that follows a thing in the level. If that thing lies beyond the edge of the map, the mark stays at the edge.
/// </summary>
public abstract class MinimapBlip : Component
{
    public const float CLAMP_PERCENTAGE = 0.03f;

    public RawImage? image;
    /// <summary>Whether the mark keeps moving while its own image is hidden, because other parts of it can still be visible.</summary>
    public bool updateTransformWhenInvisible;
    private RectTransform place = null!;

    public virtual Vector3 GetWorldPosition() => default;
    /// <summary>The direction of the mark, in degrees to the right of north.</summary>
    public virtual float GetYAngle() => 0;
    public virtual bool IsVisible() => false;

    protected override void OnCreated()
    {
        if (!image)
            image = GetInChildren<RawImage>();
        place = RectTransform.Of(Object);
        place.AnchoredPosition = Vector2.Zero;
        Transform.SiblingIndex = 0;     // the mark lies below the spawn points
    }

    protected override void OnLateFrame()
    {
        image!.Enabled = IsVisible();
        if (MinimapUi.IsSeen && (image.Enabled || updateTransformWhenInvisible))
            Follow();
    }

    private void Follow()
    {
        Transform.LocalAngles = new Vector3(0, 0, MinimapUi.NorthAngle - GetYAngle());
        place.AnchorMin = place.AnchorMax = Clamped(MinimapCamera.WorldToNormalizedPosition(GetWorldPosition()));
    }

    internal static Vector2 Clamped(Vector3 normalized) =>
        Vector2.Clamp(new Vector2(normalized.X, normalized.Y), new Vector2(CLAMP_PERCENTAGE), new Vector2(1 - CLAMP_PERCENTAGE));

    /// <summary>The colour of a mark on the map: nearly white for the player's own squad, otherwise close to the colour of the side.</summary>
    private protected static Color Paint(int team, bool isPlayerSquad) => Color.Lerp(ColorScheme.SignColor(team), Color.White, isPlayerSquad ? 0.8f : 0.2f);
}
