namespace Game;

/// <summary>What is seen of the weapon: in the player's own hands, in a soldier's hands from outside, at the muzzle.</summary>
public partial class Weapon
{
    /// <summary>The part of the model that others see in the soldier's hands.</summary>
    public Transform? thirdPersonTransform;
    /// <summary>Where <see cref="thirdPersonTransform"/> lies in the hand, in metres, and how it is turned, in degrees.</summary>
    public Vector3 thirdPersonOffset, thirdPersonRotation = new(0, 0, -90);
    public float thirdPersonScale = 1;
    /// <summary>Parts that are taken off the copy that others see.</summary>
    public SceneObject[] cullInThirdPerson = [];
    /// <summary>How much the weapon bobs in the player's hands.</summary>
    public float walkBobMultiplier = 1, sprintBobMultiplier = 1, proneBobMultiplier = 1;
    /// <summary>The weapon's picture in lists.</summary>
    public Sprite? uiSprite;
    /// <summary>The player's arms, as he sees them in front of him.</summary>
    public SkinnedRenderer? arms;
    /// <summary>
    /// Whether the arms may take the shape of other sleeves, those of the player's side or of a pack's uniform. If not, they only take the
    /// uniform's materials.
    /// </summary>
    public bool allowArmMeshReplacement = true;
    [State] public bool isHidden;
    private float shownHeat;

    protected readonly List<Renderer> renderers = [], nonScopeRenderers = [];
    /// <summary>Canvases on the weapon, such as ammunition counters. They are no renderers, and have to be hidden by themselves.</summary>
    private readonly List<Canvas> displays = [];
    private readonly Dictionary<Transform, ParticleSystem> muzzleFlash = [];
    private OwnFlash? ownFlash;
    private SceneObject? thirdPersonImposter;
    private bool hasAnyAttachedColliders;
    private BotsWeapon? planForBots;

    /// <summary>Lays the part that others see, or a copy of it, into a soldier's hand.</summary>
    internal void PutInHand(Transform seen) =>
        (seen.LocalAngles, seen.LocalPosition, seen.LocalScale) = (thirdPersonRotation, thirdPersonOffset, new Vector3(thirdPersonScale));

    /// <summary>Moves the whole weapon to the layer that only the player's own view draws.</summary>
    public void SetupFirstPerson()
    {
        Object.SetLayerOfTree(LAYER_FIRST_PERSON);
        ownFlash = new([.. muzzleFlash.Values]);
        AssignFpAudioMix();
    }

    /// <summary>Lists the renderers of the weapon, which are shown and hidden together.</summary>
    /// <param name="thirdperson">Whether to find only what others see.</param>
    public virtual void FindRenderers(bool thirdperson)
    {
        renderers.Clear();
        nonScopeRenderers.Clear();
        displays.Clear();
        if (thirdperson)
        {
            if (thirdPersonTransform)
                thirdPersonTransform.Object.CollectInChildren(renderers, includeInactive: true);
            return;
        }
        Object.CollectInChildren(renderers, includeInactive: true);
        Object.CollectInChildren(displays, includeInactive: true);
        foreach (var renderer in renderers)
            (renderer.Shadows, renderer.ReceivesShadows) = (ShadowMode.Off, false);
        if (configuration.scopeAimObject is { IsAlive: true } scope)
            nonScopeRenderers.AddRange(renderers.Where(renderer => renderer.Object != scope && !renderer.Transform.IsBelow(scope.Transform)));
    }

    public virtual void Hide() => SetShown(false);
    public virtual void Show() => SetShown(true);

    /// <summary>
    /// Makes a copy of the weapon for others to see, without its <see cref="Weapon"/> component. The caller puts the copy into a hand.
    /// </summary>
    public SceneObject? CreateTpImposter(out Transform? imposterThirdPersonTransform)
    {
        imposterThirdPersonTransform = null;
        if (!thirdPersonTransform)
            return null;
        thirdPersonImposter = Object.Copy();
        var copy = thirdPersonImposter.Get<Weapon>()!;
        copy.CullFpsObjects();
        imposterThirdPersonTransform = copy.thirdPersonTransform;
        copy.DestroyNow();
        return thirdPersonImposter;
    }

    /// <summary>Makes a copy of the template for a bot. Most of a weapon is only seen by its own user: these parts are not even made.</summary>
    internal SceneObject CopyForBot()
    {
        if (IsToggleable() || GetInChildren<ScriptedBehaviour>(includeInactive: true))
            return Object.Copy();
        return Object.Copy(plan: planForBots ??= new BotsWeapon(this), isUsedAgain: true);
    }

    /// <summary>Removes the parts of the weapon that only its own user would see.</summary>
    public virtual void CullFpsObjects()
    {
        if (animator)
            animator.DestroyNow();
        foreach (var part in cullInThirdPerson)
            if (part)
                part.DestroyNow();
        if (configuration.optionalThirdPersonMuzzles.Length > 0)
            configuration.muzzles = configuration.optionalThirdPersonMuzzles;
        if (thirdPersonTransform)
        {
            thirdPersonTransform.SetParent(Transform);
            foreach (var muzzle in configuration.muzzles)
                if (muzzle && muzzle != thirdPersonTransform)
                    muzzle.SetParent(thirdPersonTransform);
        }
        for (var i = Transform.Children.Count - 1; i >= 0; i--)
            if (Transform.Children[i] != thirdPersonTransform)
                Transform.Children[i].Object.DestroyNow();
        alternativeWeapons.RemoveAll(static mode => !mode);
        FindMuzzleFlashes();
        ScriptedBehaviour.DestroyAll(Object);
    }

    private void SetShown(bool shown)
    {
        isHidden = !shown;
        foreach (var renderer in renderers)
            if (renderer)
                renderer.Enabled = shown && !(showScopeObject && nonScopeRenderers.Contains(renderer));
        foreach (var display in displays)
            if (display)
                display.Enabled = shown;
    }

    private void FindMuzzleFlashes()
    {
        muzzleFlash.Clear();
        foreach (var muzzle in configuration.muzzles)
            if (muzzle && muzzle.GetInChildren<ParticleSystem>(includeInactive: true) is { IsAlive: true } flash)
                muzzleFlash[muzzle] = flash;
    }

    private void ShowMuzzle(int index, Transform muzzle)
    {
        // A scope looks past the muzzle.
        if (!showScopeObject && muzzleFlash.TryGetValue(muzzle, out var flash) && flash && Options.GetDropdown(OptionDropdown.Id.Quality) != 0)
        {
            ownFlash?.Fit(toAiming: aiming);
            flash.Play();
        }
        var casings = configuration.casingParticles;
        if (casings.Length > 0 && UserIsPlayer() && casings[index % casings.Length] is { IsAlive: true } casing)
        {
            casing.Play(withChildren: false);
            if (casingFall.TrueDone())
                casingFall.Start();
        }
    }

    private void ShowHeat()
    {
        shownHeat = heat;
        if (!configuration.heatMaterial.HasTarget() || configuration.heatMaterial.Get() is not { } material)
            return;
        var glow = Math.Clamp(configuration.heatColorGain.At(heat), 0, 1);
        material.SetColor("_EmissionColor", Color.Lerp(Color.Black, configuration.heatColor, glow));
    }
}
