namespace Game;

/// <summary>Eyes in a face: they blink by themselves, squint and follow a point.</summary>
public sealed class Eyes : Component
{
    private const float AUTO_MIN_OPEN_TIME = 1, AUTO_MAX_OPEN_TIME = 4, BLINK_TIME = 0.2f, INTERPOLATION_RATE = 2000, LOOK_SPEED = 5;
    private const int OPEN = -1, SQUINT = 0, CLOSED = 1;

    /// <summary>The renderer that shows the pupils. They move by shifting its texture.</summary>
    public Renderer? eyeCardRenderer;
    /// <summary>The object from which the eyes look; if not set, this one.</summary>
    public Transform? lookOrigin;
    public Transform? lookTarget;
    public float lookAtMultiplier = 1;
    public Vector2 maxOffset = new(0.3f, 0.17f);
    [State] public Vector2 offset, targetOffset;
    /// <summary>The index of the face's blend shape that the eyes change to; −1 for open eyes.</summary>
    [State] public int targetBlendShapeIndex = OPEN;
    private readonly float[] weight = new float[2];
    private SkinnedRenderer? face;
    private Material? eyeCardMaterial;
    private Routine? blinking;

    protected override void OnCreated()
    {
        face = Get<SkinnedRenderer>();
        eyeCardMaterial = eyeCardRenderer ? eyeCardRenderer.Material : null;
        AutoUpdateEye();
    }

    protected override void OnFrame()
    {
        for (var shape = 0; shape < weight.Length; shape++)
        {
            var before = weight[shape];
            weight[shape] = Maths.MoveTowards(before, shape == targetBlendShapeIndex ? 100 : 0, INTERPOLATION_RATE * Clock.FrameTime);
            if (face && weight[shape] != before)
                face.SetBlendShapeWeight(shape, weight[shape]);
        }
        if (lookTarget)
            SetLookIKPoint(lookTarget.Position);
        targetOffset = Vector2.Clamp(targetOffset, -maxOffset, maxOffset);
        var way = targetOffset - offset;
        var step = LOOK_SPEED * Clock.FrameTime;
        offset = way.Length() <= step ? targetOffset : offset + way.Normalized() * step;
        eyeCardMaterial?.SetVector("_Offset", new Vector4(offset, 0, 0));
    }

    public void SetLookIKPoint(Vector3 point)
    {
        var way = point - (lookOrigin ? lookOrigin : Transform).Position;
        var depth = MathF.Max(way.Z, 0.1f);
        targetOffset = new Vector2(way.X, -way.Y) * (lookAtMultiplier / depth * 0.25f);
    }

    public void LookRandomDirection() => targetOffset = new Vector2(Dice.Show.Range(-0.3f, 0.3f), Dice.Show.Range(-0.15f, 0.15f));

    /// <summary>Makes the eyes blink now and then by themselves.</summary>
    public void AutoUpdateEye()
    {
        Stop(blinking);
        blinking = Run(KeepBlinking());
    }

    /// <summary>Makes the eyes blink once; then they stay open until told otherwise.</summary>
    public void Blink()
    {
        Stop(blinking);
        blinking = Run(BlinkOnce());
    }

    public void OpenEye() => targetBlendShapeIndex = OPEN;
    public void SquintEye() => targetBlendShapeIndex = SQUINT;
    public void CloseEye() => targetBlendShapeIndex = CLOSED;
    public void ForceOpenEye() => Force(OPEN);
    public void ForceSquintEye() => Force(SQUINT);
    public void ForceCloseEye() => Force(CLOSED);

    private void Force(int shape)
    {
        Stop(blinking);
        targetBlendShapeIndex = shape;
    }

    private IEnumerator<Wait> KeepBlinking()
    {
        while (true)
        {
            OpenEye();
            yield return Wait.Seconds(Dice.Show.Range(AUTO_MIN_OPEN_TIME, AUTO_MAX_OPEN_TIME));
            CloseEye();
            yield return Wait.Seconds(BLINK_TIME);
        }
    }

    private IEnumerator<Wait> BlinkOnce()
    {
        CloseEye();
        yield return Wait.Seconds(BLINK_TIME);
        OpenEye();
    }
}
