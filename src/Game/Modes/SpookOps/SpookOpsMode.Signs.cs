namespace Game;

/// <summary>Everything that the player sees and hears of the anomaly and the skeletons.</summary>
public sealed partial class SpookOpsMode
{
    private const float WHITEST = 0.5f, APPROACH_DISTANCE_SQUARED = 40, INTRO_MESSAGE_TIME = 4, HINT_TIME = 14;

    /// <summary>The marker that shows from afar where the anomaly is.</summary>
    public Transform? pointHighlighter;
    /// <summary>The force field around the anomaly: a ball with a radius of 1 m before it is scaled.</summary>
    public Transform? forcefieldTransform;
    public SceneObject? orbGameObject;
    public RectTransform? minimapOrbMarker;
    /// <summary>The size of the force field while it bursts, as a multiple of its usual size.</summary>
    public Curve explosionCurve = Curve.Linear(Vector2.UnitY, Vector2.UnitX);
    /// <summary>How dark the screen is before the player wakes.</summary>
    public Curve introFade = Curve.Linear(Vector2.UnitY, Vector2.UnitX);
    public AudioSource? explosionAudio;
    /// <summary>The sources that play the rattling bones of the two skeletons nearest to the player.</summary>
    public AudioSource[] skeletonWalkSounds = [];
    public SoundBank? skeletonApproachSoundBank, skeletonDeathSoundBank;
    /// <summary>Shows the number of the wave and how many skeletons have been killed. The same object plays the wave's music.</summary>
    public Text? waveUi;
    public Graphic? vignette, blackout;
    /// <summary>The particles around the player's head while the air outside the force field hurts him.</summary>
    public ParticleSystem? damageParticles;
    private AudioSource warning = null!;
    private ModelRenderer forcefieldRenderer = null!;
    private Color forcefieldColor;
    private TimedAction explosionAction = new(3), skeletonApproachAction = new(1.5f), introAction = new(12);

    protected override void OnLateFrame()
    {
        var camera = FpsActorController.ActiveCamera;
        if (!camera)
            return;
        var ear = camera.Transform.Position;
        (Actor? Skeleton, float Distance) nearest = (null, float.MaxValue), second = nearest;
        foreach (var skeleton in ActorManager.AliveActorsOnTeam(SPOOKY_TEAM))
        {
            var distance = Vector3.DistanceSquared(skeleton.Position(), ear);
            if (distance < nearest.Distance)
                (second, nearest) = (nearest, (skeleton, distance));
            else if (distance < second.Distance)
                second = (skeleton, distance);
        }
        Rattle(skeletonWalkSounds[0], nearest.Skeleton);
        Rattle(skeletonWalkSounds[1], second.Skeleton);
        if (!nearest.Skeleton || nearest.Distance >= APPROACH_DISTANCE_SQUARED || !skeletonApproachAction.TrueDone())
            return;
        skeletonApproachSoundBank!.Transform.Position = nearest.Skeleton.CenterPosition();
        skeletonApproachSoundBank.PlayRandom();
        skeletonApproachAction.StartLifetime(Dice.Show.Range(1.5f, 2.5f));
    }

    private static void Rattle(AudioSource bones, Actor? skeleton)
    {
        bones.Enabled = skeleton;
        if (skeleton)
            bones.Transform.Position = skeleton.CenterPosition();
    }

    private void PrepareSigns()
    {
        warning = damageParticles!.Get<AudioSource>()!;
        forcefieldRenderer = forcefieldTransform!.Get<ModelRenderer>()!;
        forcefieldColor = forcefieldRenderer.Material!.GetColor("_TintColor");
        waveUi!.Object.SetActive(false);
        gameEndPanel!.SetActive(false);
    }

    /// <summary>Begins the intro, which shows the player where he has to go before he wakes up.</summary>
    private void BeginIntro()
    {
        vignette!.Enabled = blackout!.Enabled = true;
        if (FpsActorController.instance is { IsAlive: true } player)
        {
            damageParticles!.Transform.SetParent(player.fpCamera.Transform, keepPlace: false);
            (damageParticles.Transform.LocalPosition, damageParticles.Transform.LocalRotation) = (new Vector3(0, 0, 2), Quaternion.Identity);
        }
        introAction.Start();
        Schedule("StartText", () => Tell("调查异常现象", "INVESTIGATE THE ANOMALY"), INTRO_MESSAGE_TIME);
        Schedule("MapHint", () => Tell("在地图上寻找异常现象", "USE THE MAP TO FIND ANOMALIES", LONG_MESSAGE_TIME), HINT_TIME);
    }

    private void ShowAnomaly()
    {
        var place = currentSpawnPoint!.Transform.Position;
        pointHighlighter!.Position = place;
        SizeForcefield(1, 0);
        orbGameObject!.SetActive(true);
        if (!MinimapUi.instance)
            return;
        minimapOrbMarker!.Transform.SetParent(MinimapUi.instance.minimap!.Transform, keepPlace: false);
        MinimapUi.PutOnMap(minimapOrbMarker, place);
    }

    private void UpdateForcefield()
    {
        if (explosionAction.Done())
            return;
        var ratio = explosionAction.Ratio();
        SizeForcefield(explosionCurve.At(ratio), Math.Clamp(0.7f * (1 - MathF.Abs(2 * ratio - 1)), 0, WHITEST));
    }

    private void SizeForcefield(float size, float whiteness)
    {
        forcefieldTransform!.LocalScale = new Vector3(TRIGGER_PHASE_START_DISTANCE * size);
        forcefieldRenderer.Material!.SetColor("_TintColor", Color.Lerp(forcefieldColor, Color.White, whiteness));
    }

    private void FadeScreen()
    {
        var isEnd = fadeOutEndScreenAction.GetEnd() > 0;
        blackout!.Enabled = isEnd || !introAction.TrueDone();
        blackout.Color = Color.Black with { A = isEnd ? END_SHADE * fadeOutEndScreenAction.Ratio() : introFade.At(introAction.Ratio()) };
    }

    /// <summary>Warns the player that the air outside the force field hurts.</summary>
    private void WarnOutside(bool isHurt)
    {
        if (warning.IsPlaying == isHurt)
            return;
        if (isHurt)
        {
            warning.Play();
            damageParticles!.Play();
        }
        else
        {
            warning.Stop();
            damageParticles!.Stop();
        }
    }

    private void WriteWave() => waveUi!.Value = GameManager.Localized($"第 {currentPhase + 1} 波：{killCount}/{targetKillCount}", $"WAVE {currentPhase + 1}: {killCount}/{targetKillCount}");

    private static void Tell(string chinese, string english, float seconds = MESSAGE_TIME) => OverlayUi.ShowOverlayText(GameManager.Localized(chinese, english), seconds);
}
