namespace Game;

/// <summary>
/// The squad leader's binoculars, which also show distances. Firing opens the map of orders at the place that the player looks at.
/// </summary>
public sealed class SquadLeaderKit : Weapon
{
    private const float FARTHEST = 999;

    public Text? rangeText;
    [State] public int lastRangeReading;
    private TimedAction findRangeAction = new(0.3f);

    protected override void OnFrame()
    {
        base.OnFrame();
        if (HasActiveAnimator())
            animator!.SetBool("using", StrategyUi.IsOpen());
        if (!showScopeObject || !findRangeAction.TrueDone())
            return;
        findRangeAction.Start();
        var distance = LooksAt(out var place) ? Vector3.Distance(place, GameManager.GetPlayerCameraPosition()) : FARTHEST;
        lastRangeReading = (int)MathF.Round(MathF.Min(distance, FARTHEST));
        if (rangeText)
            rangeText.Value = $"{lastRangeReading}";
    }

    public override void Fire(Vector3 direction, bool useMuzzleDirection, bool ISFire = false)
    {
        if (StrategyUi.IsOpen() || !UserIsPlayer())
            return;
        StrategyUi.Show();
        if (aiming && LooksAt(out var place))
            StrategyUi.OpenContextMenuAtWorldPoint(place);
    }

    public override void Holster()
    {
        StrategyUi.Hide();
        base.Holster();
    }

    /// <summary>Finds the place that the player looks at: water or ground, whichever is nearer. Returns false if there is neither.</summary>
    private static bool LooksAt(out Vector3 place)
    {
        place = default;
        if (GameManager.GetMainCamera() is not { IsAlive: true } camera)
            return false;
        var view = new Ray(camera.Transform.Position, camera.Transform.Forward);
        var hasGround = Physics.Raycast(view, out var ground, mask: Masks.Level);
        var hasWater = WaterLevel.Raycast(view, out RayHit water);
        place = hasWater && (!hasGround || water.Distance < ground.Distance) ? water.Point : ground.Point;
        return hasGround || hasWater;
    }
}
