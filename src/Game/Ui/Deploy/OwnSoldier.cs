namespace Game;

/// <summary>
/// Shows the player's soldier as he will go into his next life, with the weapon that he will hold first. He stands on a stage of his own and
/// breathes; the stage is there only while he is seen.
/// </summary>
public sealed class OwnSoldier : Component
{
    /// <summary>
    /// Three times in seconds: how long the soldier stays away, so that the first frame of a match need not wait for him; how long he takes to fade
    /// in; and how long each picture of him is shown.
    /// </summary>
    private const float COMES_AFTER = 0.2f, FADE_TIME = 0.25f, PICTURE_TIME = 0.05f;

    public LateTemplate? stage;
    private SceneObject? place;

    protected override void OnEnabled()
    {
        Get<CanvasGroup>()!.Alpha = 0;
        Run(Pose());
    }

    protected override void OnDisabled()
    {
        if (place)
            place.Destroy();
    }

    private IEnumerator<Wait> Pose()
    {
        yield return Wait.Seconds(COMES_AFTER);
        place = stage!.Copy();
        var player = FpsActorController.instance!.actor;
        player.LendClothes(place.GetInChildren<SkinnedRenderer>()!);
        var (camera, animator) = (place.GetInChildren<Camera>()!, place.GetInChildren<Animator>()!);
        var hand = animator.Transform.Find("Grip")!;
        FitPicture(camera);
        yield return Wait.Frame;        // in his first frame the soldier stands with his arms stretched out
        Tween.Fade(Get<CanvasGroup>()!, 1, FADE_TIME);
        var held = FirstWeapon(player);
        PreviewModel.Arm(animator, hand, held);
        while (true)
        {
            yield return Wait.EndOfFrame;
            FitPicture(camera);
            camera.Render();
            // Where a processor has to draw, the soldier stands still until he gets another weapon.
            yield return Quality.IsSlow ? Wait.Until(() => FirstWeapon(player) != held) : Wait.Seconds(PICTURE_TIME);
            if (FirstWeapon(player) != held)
                PreviewModel.Arm(animator, hand, held = FirstWeapon(player));
        }
    }

    private static WeaponManager.WeaponEntry? FirstWeapon(Actor player)
    {
        var loadout = GameModeBase.instance ? GameModeBase.instance.GetLoadout(player) : player.controller.GetLoadout();
        return loadout?.primary ?? loadout?.secondary ?? loadout?.gear1 ?? loadout?.gear2 ?? loadout?.gear3;
    }

    /// <summary>Gives the soldier's camera a texture with as many pixels as the widget covers now.</summary>
    private void FitPicture(Camera camera)
    {
        var size = RectTransform.Of(Object).Size * GetInParents<Canvas>()!.ScaleFactor;
        var (width, height) = ((int)size.X, (int)size.Y);
        if (camera.Target is not { } picture || (picture.Width, picture.Height) != (width, height))
            Get<RawImage>()!.Texture = camera.Target = new RenderTexture(width, height);
    }
}
