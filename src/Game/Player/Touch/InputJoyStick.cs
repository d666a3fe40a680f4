namespace Game;

/// <summary>The touch screen's stick for walking: a knob that a thumb moves in one of eight directions.</summary>
public sealed class InputJoyStick : SingletonComponent<InputJoyStick>, IPointerDownHandler, IPointerUpHandler, IDragHandler
{
    private const float REFERENCE_WIDTH = 1136;

    public static InputJoyStick? ins => Instance;

    public Image? mImgBg, mImgCenter;
    /// <summary>How far the knob can be moved, in pixels on a screen with a width of 1136.</summary>
    public float mRadius = 70;
    /// <summary>The part of the radius, from 0 to 1, within which the knob has no effect.</summary>
    public float criticalValue = 0.3f;
    /// <summary>Whether the stick stays in its place, instead of moving under the thumb.</summary>
    public bool FixedBackGround = true;
    [State] public bool isUsingStick, mIsDown;
    [State] public float mAngle;
    /// <summary>The position of the stick: −1, 0 or 1 if a thumb moves it, any value in between if other input does.</summary>
    [State] public float mStickX, mStickY;
    private Vector3 mPosOrigned;

    /// <summary>Shows or hides the stick, depending on the player's choice in the options.</summary>
    public void SyncFromSettings() => setMode(Preferences.Get("OperationSetting", 1) == 2 ? 2 : 1);

    /// <summary>Hides the stick (1) or shows it (2). Any other number only refreshes it.</summary>
    public void setMode(int mode)
    {
        if (mode is 1 or 2)
            isUsingStick = mode == 2;
        foreach (var image in new[] { mImgBg, mImgCenter })
            if (image)
                image.Enabled = isUsingStick;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        setMode(Preferences.Get("OperationSetting", 2) == 1 ? 1 : 2);
    }

    protected override void OnStarted()
    {
        mPosOrigned = Transform.Position;
        mRadius *= Window.Width / REFERENCE_WIDTH;
    }

    protected override void OnFrame()
    {
        if (InputRun.IsPressed)
            mStickY = 1;
    }

    protected override void OnDisabled() => LetGo();

    public void OnPointerDown(PointerEvent pointer)
    {
        if (!FixedBackGround)
            Transform.Position = new Vector3(pointer.Position, 0);
        mPosOrigned = Transform.Position;
        mIsDown = true;
        OnDrag(pointer);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (mImgBg && mImgCenter)
            mImgCenter.Transform.Position = mImgBg.Transform.Position;
        Transform.Position = mPosOrigned;
        LetGo();
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!mImgBg || !mImgCenter)
            return;
        var center = mImgBg.Transform.Position;
        var way = pointer.Position - new Vector2(center.X, center.Y);
        var reach = MathF.Min(mRadius, way.Length());
        mImgCenter.Transform.Position = center + new Vector3(way.Normalized() * reach, 0);
        mAngle = (MathF.Atan2(way.Y, way.X) * Maths.RadiansToDegrees + 360) % 360;
        mStickX = 0;
        if (reach / mRadius > criticalValue)
            (mStickX, mStickY) = Direction(mAngle);
        else
            mStickY = MathF.Max(mStickY, 0);
    }

    private void LetGo()
    {
        mStickX = mStickY = 0;
        mIsDown = false;
    }

    /// <summary>
    /// The direction of the stick for an angle in degrees. Angles on the border count as straight directions, not as diagonal ones.
    /// </summary>
    internal static (float X, float Y) Direction(float angle) => angle switch
    {
        >= 60 and <= 120 => (0, 1),
        <= 30 or >= 330 => (1, 0),
        >= 150 and <= 210 => (-1, 0),
        >= 240 and <= 300 => (0, -1),
        < 60 => (1, 1),
        > 300 => (1, -1),
        > 210 => (-1, -1),
        _ => (-1, 1),
    };
}
