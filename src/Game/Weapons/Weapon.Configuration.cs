namespace Game;

public partial class Weapon
{
    /// <summary>What a weapon can do. Each weapon owns its record: others change single values of it during a match. Seconds, degrees, metres.</summary>
    public sealed class Configuration
    {
        public bool auto;
        public int ammo = 10, spareAmmo = 50, resupplyNumber = 10;
        public float reloadTime = 2, cooldown = 0.2f, unholsterTime = 1.2f;
        public bool unholsterIsReload;
        public float changeFireModeTime = 0.3f;
        public bool changeFireModeIsReload;

        public float aimFov = 50;
        public bool alwaysUseFineAim, forceSniperAimSensitivity;
        public float aimSensitivityMultiplier = 1;
        public float autoReloadDelay;
        public bool canBeAimedWhileReloading, forceAutoReload;
        /// <summary>A shot gives the shooter away.</summary>
        public bool loud = true;
        public bool forceWorldAudioOutput;

        /// <summary>They take turns, shot by shot.</summary>
        public Transform[] muzzles = [], optionalThirdPersonMuzzles = [];
        /// <summary>Throw out cartridges, in the player's own view.</summary>
        public ParticleSystem[] casingParticles = [];
        public bool fireFromAllMuzzles;
        public int projectilesPerShot = 1;
        public SceneObject? projectilePrefab;
        /// <summary>The picture in a telescope.</summary>
        public SceneObject? scopeAimObject;

        public float kickback = 2, randomKick = 0.2f;
        public float spread, followupSpreadGain, followupMaxSpreadHip, followupMaxSpreadAim, followupSpreadStayTime;
        public float followupSpreadDissipateTime = 1;
        public float snapMagnitude = 0.3f, snapDuration = 0.4f, snapFrequency = 4;
        public float kickbackProneMultiplier = 0.6f, spreadProneMultiplier = 1, followupSpreadProneMultiplier = 0.5f, snapProneMultiplier = 0.5f;

        public float aiAllowedAimSpread = 1, aiAimSwing;
        public Effectiveness effInfantry = Effectiveness.Yes, effInfantryGroup, effUnarmored = Effectiveness.Yes;
        public Effectiveness effArmored, effAir, effAirFastMover;
        public float effectiveRange = 600;
        public HaltStrategy haltStrategy;
        public int pose;

        public bool applyHeat;
        public float heatGainPerShot, heatDrainRate = 0.25f;
        public MaterialTarget heatMaterial = new();
        public Color heatColor = Color.Black;
        public Curve heatColorGain = new();
        public ParticleSystem? overheatParticles;
        public AudioSource? overheatSound;
        public bool useChargeTime;
        public float chargeTime = 0.5f;
        public AudioSource? chargeSound;

        public bool dropAmmoWhenReloading;
        public int maxRemainingAmmoAfterDrop;
        public bool useMaxAmmoPerReload;
        public int maxAmmoPerReload = 30;
        /// <summary>The player's reloads run as a chain of motions, each loading one of <see cref="allowedReloads"/> rounds.</summary>
        public bool advancedReload;
        public int[] allowedReloads = [];
        public SightMode[] sightModes = [];
        public bool autoFireSuport = true;
    }

    /// <summary>One way to look over the barrel.</summary>
    public struct SightMode
    {
        /// <summary><see cref="fov"/> replaces the weapon's own.</summary>
        public bool overrideFov;
        public float fov;
        public string name;
    }
}
