/*
 * Hands a weapon to the player who comes close, or to the members of his squad, and then
 * deactivates its object. At the start a copy of the weapon's prefab is reduced to a mere model
 * for display. From then on, each frame measures the distance to the living player, and HandOut
 * passes every receiver to Give, which equips him and adjusts the spare rounds.
 */
namespace Game;

/// <summary>
/// A weapon that lies in the level. The player takes it by walking over it; with <see cref="affectSquadmates"/> each man of his squad gets
/// one, too.
/// </summary>
public sealed class WeaponPickup : Component
{
    private const float REACH = 1, HEIGHT = 2;

    /// <summary>The material that replaces the weapon's own ones on the model that is displayed here.</summary>
    public Material? blueprintMaterial;
    public WeaponManager.WeaponEntry? entry;
    /// <summary>The slot of the loadout into which the weapon goes.</summary>
    public int slot;
    public bool autoEquip, affectSquadmates;
    public Transform? modelParent;
    public AudioSource? audio;
    public float spareAmmoMultiplier = 1;

    protected override void OnStarted()
    {
        if (modelParent && entry?.prefab is { IsAlive: true } prefab)
            ShowModel(prefab, modelParent);
    }

    protected override void OnFrame()
    {
        var player = ActorManager.instance ? ActorManager.instance.player : null;
        if (!player || player.dead)
            return;
        var way = player.Position() - Transform.Position;
        // Height and ground distance are tested apart, so the reach is an upright cylinder around
        // the pickup; a player exactly on its edge is still outside.
        if (MathF.Abs(way.Y) >= HEIGHT || way.ToGround().Length() >= REACH)
            return;
        HandOut(player);
        if (audio)
            audio.Play();
        Object.SetActive(false);
    }

    private void HandOut(Actor player)
    {
        // Without a squad, or with another kind of controller, the player alone is served.
        if (affectSquadmates && player.controller is FpsActorController { playerSquad: { } squad })
            foreach (var member in squad.members)
                Give(member.actor);
        else
            Give(player);
    }

    private void Give(Actor actor)
    {
        var weapon = actor.EquipNewWeaponEntry(entry, slot, autoEquip);
        if (!weapon)
            return;
        var (magazine, spare) = (weapon.configuration.ammo, weapon.configuration.spareAmmo);
        // The markers for unlimited rounds, −1 and −2, are below 1 and stay untouched; this also
        // keeps a zero out of the division.
        if (magazine < 1 || spare < 1)
            return;
        // Rounds the scaled supply to whole magazines: 100 spare rounds at 30 per magazine and a
        // multiplier of 1 give 3.33, thus 3 magazines or 90 rounds.
        weapon.configuration.spareAmmo = magazine * (int)MathF.Round(spareAmmoMultiplier * spare / magazine);
        if (!actor.aiControlled)
            actor.UpdateAmmoUi();
    }

    private void ShowModel(SceneObject prefab, Transform parent)
    {
        var model = prefab.Copy();
        var weapon = model.Get<Weapon>()!;
        weapon.CullFpsObjects();
        model.Transform.SetParent(parent, keepPlace: false);
        model.Transform.ResetLocal();
        if (weapon.thirdPersonTransform is { IsAlive: true } grip)
            (grip.LocalPosition, grip.LocalAngles, grip.LocalScale) = (Vector3.Zero, weapon.thirdPersonRotation, new Vector3(weapon.thirdPersonScale));
        // The component goes only after its third-person pose has been read for the grip.
        weapon.DestroyNow();
        if (blueprintMaterial is not { } blueprint)
            return;
        // A renderer keeps its number of material slots, so that each part of its mesh is covered.
        foreach (var renderer in parent.Object.GetAllInChildren<Renderer>(includeInactive: true))
            renderer.SharedMaterials = [.. Enumerable.Repeat(blueprint, Math.Max(renderer.SharedMaterials.Length, 1))];
    }
}
