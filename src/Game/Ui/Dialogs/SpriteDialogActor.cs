/*
 * Draws a speaking character from three layered images: the face on the component's own object,
 * and a mouth and an eyes overlay made on creation. A pose, found by name or taken as a database's
 * first, supplies the pictures and the voice blip. Applying it sets the face first, because the
 * overlays are placed and sized by the face then showing. Talking and blinking afterwards only
 * exchange overlay pictures of the current pose.
 */
namespace Game;

/// <summary>A painted face. Mouth and eyes lie over it: each picture's pivot comes to lie on that of the face, in the face's own scale.</summary>
public sealed class SpriteDialogActor : BaseDialogActor
{
    public const float BLINK_FRAME_TIME = 0.05f;

    /// <summary>The databases in which poses are looked for first, before those of the game.</summary>
    public SpriteActorDatabase[] spriteDatabases = [];
    [State] public SpriteActorDatabase.Pose? currentPose;
    private Image image = null!, mouthOverlay = null!, eyesOverlay = null!;
    private AspectFitter? aspectRatio;
    private Routine? blinking;

    protected override void OnCreated()
    {
        image = Get<Image>()!;
        aspectRatio = Get<AspectFitter>();
        mouthOverlay = AddOverlay("Mouth Overlay");
        eyesOverlay = AddOverlay("Eyes Overlay");
    }

    public override void TriggerPose(string name)
    {
        // Must come before the pose is applied, since overlays are only switched on while the face
        // is enabled.
        Show();
        if (SpriteActorDatabase.GetSpritePoseFromDatabase(spriteDatabases, name) is { } pose)
        {
            // The portraits of this match's soldiers are only taken when one of them first speaks.
            if (Array.IndexOf(RuntimePortraitGenerator.POSE_NAMES, pose.name) is var team and >= 0)
                RuntimePortraitGenerator.GetTeamSprite(team);
            ApplyPose(pose);
        }
        // Matters when no pose was found: the former pose stays, but its mouth returns to rest.
        SetMouthIdleFrame();
    }

    public void SetActiveDatabases(SpriteActorDatabase[] databases)
    {
        spriteDatabases = databases;
        if (SpriteActorDatabase.GetDefaultSpriteFromDatabase(databases) is { } pose)
            ApplyPose(pose);
    }

    public void ApplyPose(SpriteActorDatabase.Pose pose)
    {
        currentPose = pose;
        // A pose without a base picture keeps the former face. One with a picture needs its
        // database's InitializeRuntimeData to have run, which sets sourceDatabase.
        if (pose.baseSprite is { } sprite)
            SetSprite(sprite, pose.sourceDatabase!.sourceTextureMaxHeight);
        blipSound = pose.blipSound;
        SetDefaultEyes();
        SetMouthIdleFrame();
    }

    public void Show() => image.Enabled = true;

    public void Hide() => image.Enabled = mouthOverlay.Enabled = eyesOverlay.Enabled = false;

    /// <summary>Shows a picture of the face, in scale with the others of its database: small people stay small.</summary>
    public void SetSprite(Sprite sprite, int sourceTextureMaxHeight)
    {
        image.Sprite = sprite;
        // A picture 1024 high in a database with a maximum of 2048 reaches up to half of the
        // frame.
        image.RectTransform.AnchorMax = new Vector2(1, sprite.Area.Height / sourceTextureMaxHeight);
        if (aspectRatio)
            aspectRatio.Ratio = sprite.Area.Width / sprite.Area.Height;
    }

    public void SetDefaultEyes() => SetOverlayImage(eyesOverlay, currentPose?.blinkOverlaySprites.FirstOrDefault());

    public override void SetMouthIdleFrame() => SetOverlayImage(mouthOverlay, currentPose is { firstTalkFrameIsIdle: true } pose ? pose.talkOverlaySprites.FirstOrDefault() : null);

    public override void NextTalkFrame()
    {
        if (currentPose is { } pose && pose.HasTalkFrames())
            SetOverlayImage(mouthOverlay, pose.GetRandomTalkFrame());
    }

    public override void Blink()
    {
        if (currentPose is not { } pose || !pose.HasBlinkFrames())
            return;
        // Two blinks running at once would overwrite each other's frames.
        Stop(blinking);
        blinking = Run(BlinkOnce(pose));
    }

    private IEnumerator<Wait> BlinkOnce(SpriteActorDatabase.Pose pose)
    {
        // The first frame is the resting eyes, so it is skipped here and restored at the end:
        // three frames give two steps, 0.1 seconds in all.
        foreach (var frame in pose.blinkOverlaySprites.Skip(1))
        {
            SetOverlayImage(eyesOverlay, frame);
            yield return Wait.Seconds(BLINK_FRAME_TIME);
        }
        SetDefaultEyes();
    }

    private Image AddOverlay(string name)
    {
        var overlay = Widgets.Add<Image>(this, name);
        overlay.RectTransform.AnchoredPosition = Vector2.Zero;
        overlay.RaycastTarget = overlay.Enabled = false;
        return overlay;
    }

    private void SetOverlayImage(Image overlay, Sprite? sprite)
    {
        overlay.Enabled = sprite is not null && image.Enabled;
        if (!overlay.Enabled || image.Sprite is not { } face)
            return;
        overlay.Sprite = sprite;
        var place = overlay.RectTransform;
        // With both anchors on one point, SizeDelta is the overlay's full size.
        place.AnchorMin = place.AnchorMax = face.Pivot;
        place.Pivot = sprite!.Pivot;
        // A face 1000 high shown at 500 gives a factor of 0.5, so a mouth of 200 by 100 becomes
        // 100 by 50.
        place.SizeDelta = new Vector2(sprite.Area.Width, sprite.Area.Height) * (image.RectTransform.Size.Y / face.Area.Height);
    }
}
