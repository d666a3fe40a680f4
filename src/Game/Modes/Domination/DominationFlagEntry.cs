namespace Game;

/// <summary>
/// The HUD icon of one point of the round: who holds the point, and on a ring around the icon the direction in which the point lies.
/// </summary>
public sealed class DominationFlagEntry : Component
{
    /// <summary>The flag that shows who holds the point and who is about to take it.</summary>
    public BattleFlagPanel? flagImage;
    /// <summary>The ring around the flag. Its mark is at the top while the player looks towards the point.</summary>
    public RectTransform? circleEdge;
    [State] public CapturePoint? flag;

    public void Initialize(CapturePoint flag)
    {
        this.flag = flag;
        flagImage!.SetSpawn(flag);
    }

    protected override void OnFrame()
    {
        if (!flag || IngameUi.Player is not { IsAlive: true, dead: false } || FpsActorController.ActiveCamera is not { IsAlive: true } camera)
            return;
        var way = Maths.Look((flag.Transform.Position - camera.Transform.Position).ToGround()).ToAngles().Y;
        circleEdge!.Transform.LocalAngles = new Vector3(0, 0, Maths.Look(camera.Transform.Forward.ToGround()).ToAngles().Y - way);
    }
}
