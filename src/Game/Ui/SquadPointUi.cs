namespace Game;

/// <summary>Shows what an order to the squad would mean while the player aims it.</summary>
public static class SquadPointUi
{
    public enum SquadPointOrderBaseType { PointOrder, TargetOrder }

    public static void Show(SquadPointOrderBaseType type) { }
    public static void Hide(bool flashLastPoint) { }
    public static void SetDefaultText(string text) { }
    public static void PlayCancelOrderUi() { }
    public static void PlayCommitOrder() { }
    public static void PlayCommitOrderQuick() { }
    public static SquadOrderPoint? GetAimingAtPoint() => null;
    public static Actor? GetAttackTarget() => null;
}
