namespace Game;

/// <summary>Draws the march that the player puts together: an arrow from each place that sends battalions, or one that follows the pointer until he knows where to. In the opponent's turn it shows his marches.</summary>
public sealed class MarchArrows : Component
{
    private static readonly Vector3 aboveRoads = new(0, 0.01f, 0);

    public SceneObject arrowPrefab = null!;
    public Color color = Color.White, opponentColor = Color.White, possibleColor = Color.White, impossibleColor = Color.White;
    private readonly Transform[] arrows = new Transform[ConquestCampaign.MAX_SOLDIERS_PER_MOVE];

    protected override void OnStarted()
    {
        for (var i = 0; i < arrows.Length; i++)
            arrows[i] = arrowPrefab.Copy(Object).Transform;
    }

    protected override void OnLateFrame()
    {
        var conquest = ConquestCampaign.instance;
        for (var i = 0; i < arrows.Length; i++)
            arrows[i].Object.SetActive(Draw(arrows[i], i, conquest));
    }

    private bool Draw(Transform arrow, int number, ConquestCampaign conquest)
    {
        if (Clock.Time < conquest.opponentMarchEnds)
            return number < conquest.opponentSources.Length && Draw(arrow, conquest.opponentSources[number], conquest.opponentDestination!, opponentColor);
        if (number >= conquest.selectedLevels.Count)
            return false;
        var from = conquest.selectedLevels[number];
        return conquest.destinationLevel ? Draw(arrow, from, conquest.destinationLevel, color) : DrawGhost(arrow, from, conquest);
    }

    private static bool Draw(Transform arrow, LevelClickable from, LevelClickable to, Color color)
    {
        CampaignBase.SetArrowTransform(arrow, from, to);
        return Paint(arrow, color);
    }

    private bool DrawGhost(Transform arrow, LevelClickable from, ConquestCampaign conquest)
    {
        if (conquest.hoveredLevel)
        {
            if (conquest.hoveredLevel == from)
                return false;
            return Draw(arrow, from, conquest.hoveredLevel, conquest.CanSetDestination(conquest.hoveredLevel) ? possibleColor : impossibleColor);
        }
        var ray = CommandRoomMainCamera.instance!.camera.ScreenToRay(Input.MousePosition);
        var distance = (from.Transform.Position.Y - ray.Origin.Y) / ray.Direction.Y;
        if (!(distance > 0) || Vector3.Distance(ray.At(distance), from.Transform.Position) is < LevelClickable.RADIUS or > 2)
            return false;
        CampaignBase.SetArrowTransform(arrow, from, ray.At(distance));
        return Paint(arrow, impossibleColor);
    }

    private static bool Paint(Transform arrow, Color color)
    {
        arrow.Position += aboveRoads;
        arrow.Object.GetInChildren<ModelRenderer>(includeInactive: true)!.Tint = color;
        return true;
    }
}
