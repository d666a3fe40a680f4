namespace Game;

/// <summary>
/// Draws arrows on the campaign map for the march that the player is planning: one from each place that sends battalions. Until he has chosen
/// the destination, they follow the pointer. During the opponent's turn they show the opponent's marches.
/// </summary>
public sealed class MarchArrows : Component
{
    private static readonly Vector3 aboveRoads = new(0, 0.01f, 0);

    public SceneObject arrowPrefab = null!;
    public Color color = Color.White, opponentColor = Color.White, possibleColor = Color.White, impossibleColor = Color.White;
    private readonly (Transform Place, ModelRenderer Body)[] arrows = new (Transform, ModelRenderer)[ConquestCampaign.MAX_SOLDIERS_PER_MOVE];

    protected override void OnStarted()
    {
        for (var i = 0; i < arrows.Length; i++)
        {
            var arrow = arrowPrefab.Copy(Object);
            arrows[i] = (arrow.Transform, arrow.GetInChildren<ModelRenderer>(includeInactive: true)!);
        }
    }

    protected override void OnLateFrame()
    {
        for (var i = 0; i < arrows.Length; i++)
        {
            var (place, body) = arrows[i];
            var tint = Lay(place, i, ConquestCampaign.instance);
            place.Object.SetActive(tint is not null);
            if (tint is not { } shown)
                continue;
            place.Position += aboveRoads;
            body.Tint = shown;
        }
    }

    /// <summary>Places one of the arrows between a place that sends battalions and their destination.</summary>
    /// <returns>The arrow's colour; null when there is no arrow to show.</returns>
    private Color? Lay(Transform arrow, int number, ConquestCampaign conquest)
    {
        if (Clock.Time < conquest.opponentMarchEnds)
            return number < conquest.opponentSources.Length ? Lay(arrow, conquest.opponentSources[number], conquest.opponentDestination!, opponentColor) : null;
        if (number >= conquest.selectedLevels.Count)
            return null;
        var from = conquest.selectedLevels[number];
        return conquest.destinationLevel ? Lay(arrow, from, conquest.destinationLevel, color) : LayGhost(arrow, from, conquest);
    }

    private static Color Lay(Transform arrow, LevelClickable from, LevelClickable to, Color color)
    {
        CampaignBase.SetArrowTransform(arrow, from, to);
        return color;
    }

    private Color? LayGhost(Transform arrow, LevelClickable from, ConquestCampaign conquest)
    {
        if (conquest.hoveredLevel)
        {
            if (conquest.hoveredLevel == from)
                return null;
            return Lay(arrow, from, conquest.hoveredLevel, conquest.CanSetDestination(conquest.hoveredLevel) ? possibleColor : impossibleColor);
        }
        var ray = CommandRoomMainCamera.instance!.camera.ScreenToRay(Input.MousePosition);
        var distance = (from.Transform.Position.Y - ray.Origin.Y) / ray.Direction.Y;
        if (!(distance > 0) || Vector3.Distance(ray.At(distance), from.Transform.Position) is < LevelClickable.RADIUS or > 2)
            return null;
        CampaignBase.SetArrowTransform(arrow, from, ray.At(distance));
        return impossibleColor;
    }
}
