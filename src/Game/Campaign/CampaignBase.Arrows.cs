namespace Game;

/// <summary>
/// Places the arrows and roads on the map. Their models are one metre long, and are stretched from the edge of one place to the edge of another.
/// </summary>
public partial class CampaignBase
{
    private const float ARROW_HEIGHT = 0.02f;

    private void CreateConnectionIndicator(LevelClickableConnection connection)
    {
        if (!connectionIndicatorPrefab)
            return;
        connection.indicator = connectionIndicatorPrefab.Copy(Object);
        SetArrowTransform(connection.indicator.Transform, connection.a, connection.b);
        connection.UpdateIndicator();
    }

    public static Vector3 GetLevelRadiusOffsetPoint(LevelClickable level, Vector3 direction) => level.Transform.Position + direction * LevelClickable.RADIUS;

    public static void SetArrowTransform(Transform arrow, LevelClickable from, LevelClickable to)
    {
        var direction = (to.Transform.Position - from.Transform.Position).Normalized();
        SetArrowTransformPosition(arrow, GetLevelRadiusOffsetPoint(from, direction), GetLevelRadiusOffsetPoint(to, -direction));
    }

    public static void SetArrowTransform(Transform arrow, LevelClickable from, Vector3 to) =>
        SetArrowTransformPosition(arrow, GetLevelRadiusOffsetPoint(from, (to - from.Transform.Position).Normalized()), to);

    public static void SetArrowTransformPosition(Transform arrow, Vector3 start, Vector3 end)
    {
        var length = Vector3.Distance(start, end);
        arrow.SetPlace(start + new Vector3(0, ARROW_HEIGHT, 0), Maths.Look(end - start));
        arrow.LocalScale = new Vector3(1, length, length);
    }
}
