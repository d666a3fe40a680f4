namespace Game;

/// <summary>An arc around the middle of the screen that points to a bot, and fills up while he notices the player.</summary>
public sealed class DetectionIndicator : Component
{
    /// <summary>A scale of the arc's texture at which none of it is visible.</summary>
    private const float NOTHING = 99;

    /// <summary>The part that fills. It shows as much of its texture as the bot has made out.</summary>
    public RawImage? mask;
    public Graphic? chevronBase;
    [State] public AiActorController? ai;

    protected override void OnCreated()
    {
        Widgets.Fill(this);
        if (mask!.Texture is { Repeats: true } texture)
        {
            // A small part of the arc would be drawn from a small mipmap, and become a pale box.
            texture.Repeats = texture.HasSmallCopies = false;
            texture.Changed();
        }
    }

    public void Activate(AiActorController noticing)
    {
        ai = noticing;
        Object.SetActive(true);
    }

    protected override void OnLateFrame()
    {
        if (!ai || ai.actor.dead || !ai.slowTargetDetection || ai.targetDetectionProgress == 0 && !ai.HasTarget())
        {
            ai = null;
            Object.SetActive(false);
            return;
        }
        SetProgress(ai.targetDetectionProgress);
        var camera = FpsActorController.ActiveCamera;
        if (!camera)
            return;
        var way = camera.Transform.ToLocalPoint(ai.actor.Position());
        Transform.LocalAngles = new Vector3(0, 0, -MathF.Atan2(way.X, way.Z) * Maths.RadiansToDegrees);
    }

    /// <summary>Fills the arc to this share, from 0 to 1.</summary>
    public void SetProgress(float progress) => mask!.UvRect = PartShown(progress);

    internal static Rect PartShown(float progress)
    {
        var q = progress < 0.01f ? NOTHING : 1 / MathF.Min(progress, 1) - 1;
        return new Rect(-q, 0, 2 * q + 1, 1);
    }
}
