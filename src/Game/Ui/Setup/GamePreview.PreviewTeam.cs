/*
 * Turns one team's current equipment into what its half of the stage shows. SetupDefaultValues has
 * to run first, as GamePreview does on creation, because it fills the renderer and animator arrays
 * that the other methods index by soldier. After that, each Update rebuilds skins, weapons and
 * vehicles from the TeamInfo it is given, while ShowSoldiers changes only how many soldiers are
 * seen.
 */
using static Game.WeaponManager;

namespace Game;

public sealed partial class GamePreview
{
    /// <summary>One team's half of the stage: where its soldiers and vehicles stand, and what they show.</summary>
    public sealed class PreviewTeam
    {
        /// <summary>
        /// The order matters: a soldier's index sets his stance and dress, and which kind of weapon
        /// he is given.
        /// </summary>
        public Transform[] actors = [];
        /// <summary>For each soldier, the hand in which he holds his weapon.</summary>
        public Transform[] weaponParents = [];
        public Transform? jeep, tank, helicopter, plane;

        /// <summary>
        /// Runs parallel to actors, as does actorAnimators, so actors must not change after the
        /// setup.
        /// </summary>
        private SkinnedRenderer?[] actorMeshRenderers = [];
        private Animator?[] actorAnimators = [];
        private Mesh? defaultActorMesh;
        private Material[] defaultActorMaterials = [];

        public void SetupDefaultValues()
        {
            actorMeshRenderers = [.. actors.Select(actor => actor.Object.GetInChildren<SkinnedRenderer>())];
            actorAnimators = [.. actors.Select(actor => actor.Object.GetInChildren<Animator>())];
            if (weaponParents.Length == 0)
                weaponParents = [.. actors.Select(actor => actor.Find("Grip")!)];
            for (var i = 0; i < actors.Length; i++)
            {
                actorAnimators[i]!.SetInteger("stance", i);
                actorMeshRenderers[i]!.Dress = i + 1;
            }
            // The first soldier's look, taken before any skin is applied, becomes the default for
            // the whole team.
            if (actorMeshRenderers.FirstOrDefault() is { IsAlive: true } first)
                (defaultActorMesh, defaultActorMaterials) = (first.Mesh, [.. first.SharedMaterials]);
        }

        public void Update(TeamInfo info, int team)
        {
            UpdateCharacterSkins(info, team);
            UpdateWeapons(info);
            UpdateVehicles(info, team);
        }

        internal void ShowSoldiers(int count)
        {
            for (var i = 0; i < actors.Length; i++)
            {
                // Disabling the renderer hides only the body, so the weapon's parent is switched
                // off separately.
                actorMeshRenderers[i]!.Enabled = i < count;
                weaponParents[i].Object.SetActive(i < count);
            }
        }

        private void UpdateCharacterSkins(TeamInfo info, int team)
        {
            // Each soldier goes back to the default look first; otherwise a skin would stay on
            // after the team has given it up.
            foreach (var renderer in actorMeshRenderers)
            {
                (renderer!.Mesh, renderer.SharedMaterials) = (defaultActorMesh, defaultActorMaterials);
                if (info.skin?.characterSkin is { } skin)
                    ActorManager.ApplyOverrideSkinnedMesh(renderer, skin, team);
            }
        }

        /// <summary>
        /// Arms one soldier for each kind of weapon that the team's bots may carry: a rifle, something small, something against tanks.
        /// </summary>
        private void UpdateWeapons(TeamInfo info)
        {
            var kept = new WeaponEntry?[3];
            foreach (var entry in WeaponManager.instance.allWeapons)
                if (entry.usableByAi && info.IsWeaponEntryAvailable(entry))
                    kept[KindOf(entry)] ??= entry;
            // Fills the gaps: with only a rifle allowed, kept is [rifle, null, null] and all three
            // soldiers get the rifle. With nothing allowed, Arm receives null.
            var any = kept.FirstOrDefault(entry => entry is not null);
            for (var i = 0; i < Math.Min(kept.Length, weaponParents.Length); i++)
                PreviewModel.Arm(actorAnimators[i]!, weaponParents[i], kept[i] ?? any);

            // The slot is tested first, so a primary weapon counts as kind 0 even if its type is
            // AntiArmor.
            static int KindOf(WeaponEntry entry) => entry.slot == WeaponSlot.Primary ? 0 : entry.type == WeaponEntry.LoadoutType.AntiArmor ? 2 : 1;
        }

        private void UpdateVehicles(TeamInfo info, int team)
        {
            UpdateVehiclePrefab(info.vehiclePrefab[VehicleSpawner.VehicleSpawnType.Jeep], jeep, team);
            UpdateVehiclePrefab(info.vehiclePrefab[VehicleSpawner.VehicleSpawnType.Tank], tank, team);
            UpdateVehiclePrefab(info.vehiclePrefab[VehicleSpawner.VehicleSpawnType.AttackPlane], plane, team);
            UpdateVehiclePrefab(info.vehiclePrefab[VehicleSpawner.VehicleSpawnType.AttackHelicopter], helicopter, team);
        }

        private static void UpdateVehiclePrefab(SceneObject? prefab, Transform? place, int team)
        {
            if (!place)
                return;
            // Clearing comes before the prefab check, so a team without this vehicle gets an empty
            // place.
            PreviewModel.Clear(place);
            if (!prefab)
                return;
            // Caught here, a broken vehicle costs only its own place; further up, it would also
            // skip the remaining vehicles and the picture.
            try
            {
                PreviewModel.CopyVehicle(prefab, place.Object, team);
            }
            catch (Exception failure)
            {
                Log.Failure($"Preview of {prefab}", failure);
            }
        }
    }
}
