namespace Game;

/// <summary>One point of the round on the screen: whose it is, and on a ring around it where it lies from where the player looks.</summary>
public sealed class DominationFlagEntry : Component
{
    /// <summary>Shows the owner, and who is about to take it.</summary>
    public BattleFlagPanel? flagImage;
    /// <summary>Its mark is above while the player looks at the point.</summary>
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
