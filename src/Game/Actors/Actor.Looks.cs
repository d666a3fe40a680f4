namespace Game;

/// <summary>How a soldier looks, and which parts of him can be hit.</summary>
public partial class Actor
{
    private const int KINDS_OF_DRESS = 3;

    [State] public bool distanceCull;
    public float visibilityDistanceModifier;
    [State] public SkinnedRenderer skinnedRenderer = null!, skinnedRendererRagdoll = null!;
    /// <summary>
    /// Meshes worn over the standing body, and over the ragdoll that replaces it when the soldier falls. The first are also among the renderers of
    /// the standing body.
    /// </summary>
    private readonly List<Renderer> accessoryRenderer = [], accessoryRagdollRenderer = [];
    private readonly List<(Renderer Renderer, Material[] Worn)> covered = [];

    public void Hide()
    {
        ShowBodies(standing: false, lying: false);
        parachuting.Show(false);
        ragdoll.controlRenderers = isRendered = false;
        if (activeWeapon)
            activeWeapon.Hide();
    }

    public void Show()
    {
        ShowBodies(standing: ragdoll.state == ActiveRaggy.State.Animate, lying: true);
        parachuting.Show(parachuteDeployed);
        ragdoll.controlRenderers = isRendered = true;
        if (activeWeapon)
            activeWeapon.Show();
    }

    /// <summary>Hides the weapons of bots who are far away or behind the player.</summary>
    private void UpdateDistanceCull()
    {
        if (!isRendered || !aiControlled)
            return;
        distanceCull = !GameManager.IsSpectating() && FpsActorController.instance && FpsActorController.instance.SparesDetailsAt(cachedPosition);
        if (!activeWeapon || activeWeapon.isHidden == distanceCull)
            return;
        if (distanceCull)
            activeWeapon.Hide();
        else
            activeWeapon.Show();
    }

    private void ShowBodies(bool standing, bool lying)
    {
        foreach (var part in ragdoll.animatedRenderers)
            part.Enabled = standing;
        skinnedRendererRagdoll.Enabled = lying;
        foreach (var worn in accessoryRagdollRenderer)
            worn.Enabled = lying;
    }

    private void OnStartRagdoll()
    {
        Wake();
        isFallingAsRagdoll = false;
    }

    public void AddAccessory(ActorAccessory accessory)
    {
        var worn = CreateAccessoryObject(accessory, skinnedRenderer);
        accessoryRenderer.Add(worn);
        ragdoll.animatedRenderers = [.. ragdoll.animatedRenderers, worn];
        accessoryRagdollRenderer.Add(CreateAccessoryObject(accessory, skinnedRendererRagdoll));
    }

    /// <summary>Adds a mesh that moves with the same bones as another one.</summary>
    public static Renderer CreateAccessoryObject(ActorAccessory accessory, SkinnedRenderer siblingRenderer) =>
        new SceneObject("Accessory", siblingRenderer.Object) { Layer = siblingRenderer.Object.Layer }.Add(new SkinnedRenderer
        {
            Model = siblingRenderer.Model, Mesh = accessory.mesh, SharedMaterials = accessory.materials, Bones = siblingRenderer.Bones,
            Enabled = siblingRenderer.Enabled, Shadows = siblingRenderer.Shadows,
        });

    public void RemoveAccessories()
    {
        foreach (var worn in accessoryRenderer.Concat(accessoryRagdollRenderer))
            worn.Object.Destroy();
        ragdoll.animatedRenderers = [.. ragdoll.animatedRenderers.Except(accessoryRenderer)];
        accessoryRenderer.Clear();
        accessoryRagdollRenderer.Clear();
    }

    public void SetModelSkin(ActorSkin skin)
    {
        if (skin.characterSkin is not { } body)
            return;
        Uncover();
        ActorManager.ApplyOverrideSkinnedMesh(skinnedRenderer, body, team);
        ActorManager.ApplyOverrideSkinnedMesh(skinnedRendererRagdoll, body, team);
    }

    /// <summary>Draws the soldier and everything he carries with a single material, until he spawns again.</summary>
    public void Cover(Material material)
    {
        foreach (var renderer in Object.GetAllInChildren<Renderer>(includeInactive: true))
        {
            covered.Add((renderer, renderer.SharedMaterials));
            renderer.SharedMaterials = [.. renderer.SharedMaterials.Select(_ => material)];
        }
    }

    private void Uncover()
    {
        for (var i = covered.Count - 1; i >= 0; i--)        // backwards, so that a soldier who was covered twice gets his first materials back
            if (covered[i].Renderer)
                covered[i].Renderer.SharedMaterials = covered[i].Worn;
        covered.Clear();
    }

    /// <summary>Chooses the soldier's clothes and gear by a number, so that not all soldiers of a side look the same.</summary>
    public void Dress(int number) => skinnedRenderer.Dress = skinnedRendererRagdoll.Dress = 1 + number % KINDS_OF_DRESS;

    /// <summary>Dresses another model, such as one in a menu, the way this soldier will look in his next life.</summary>
    public void LendClothes(SkinnedRenderer other)
    {
        var worn = covered.Find(cover => cover.Renderer == skinnedRenderer).Worn ?? skinnedRenderer.SharedMaterials;
        (other.Model, other.Mesh, other.SharedMaterials, other.Dress) = (skinnedRenderer.Model, skinnedRenderer.Mesh, worn, skinnedRenderer.Dress);
    }

    private void WearBoxes()
    {
        if (ActorManager.instance.boxManMesh is { } box)
            SetModelSkin(new() { characterSkin = new(box, [Material.Usual], teamMaterial: 0) });
    }

    public void EnableHitboxColliders()
    {
        ragdoll.autoDisableColliders = true;
        if (ragdoll.state == ActiveRaggy.State.Animate)
            SetEnabled(hitboxColliders, true);
    }

    /// <summary>Switches off the colliders that shots hit, so that nothing can hit the soldier while he stands.</summary>
    /// <returns>Whether the soldier could be hit before.</returns>
    public bool DisableHitboxColliders()
    {
        var before = HitboxCollidersAreEnabled();
        ragdoll.autoDisableColliders = false;
        SetEnabled(hitboxColliders, false);
        return before;
    }

    public bool HitboxCollidersAreEnabled() => hitboxColliders.Length > 0 && hitboxColliders[0].Enabled;

    private static void SetEnabled(Collider[] parts, bool enabled)
    {
        foreach (var part in parts)
            part.Enabled = enabled;
    }
}
