namespace Game;

public partial class Weapon
{
    /// <summary>
    /// What a weapon can do. Each weapon has a record of its own, since single values may change during a match. Times are in seconds,
    /// distances in metres. Spread is how far a shot may stray at a distance of one metre: 0.001 is 10 cm at 100 m.
    /// </summary>
    [ForAuthors]
    public sealed class Configuration
    {
        /// <summary>Whether the weapon fires for as long as the trigger is held.</summary>
        public bool auto;
        /// <summary>Rounds in the magazine; −1 for no end.</summary>
        public int ammo = 10;
        /// <summary>Rounds beside the magazine; −2 for no end, −1 for a weapon that never has any.</summary>
        public int spareAmmo = 50;
        /// <summary>Rounds that an ammunition box gives at a time.</summary>
        public int resupplyNumber = 10;
        /// <summary>Seconds that a reload takes.</summary>
        public float reloadTime = 2;
        /// <summary>Seconds from one shot to the next.</summary>
        public float cooldown = 0.2f;
        /// <summary>Seconds from drawing the weapon until it can fire.</summary>
        public float unholsterTime = 1.2f;
        /// <summary>Whether drawing the weapon loads it.</summary>
        public bool unholsterIsReload;
        /// <summary>Seconds until another fire mode is ready.</summary>
        public float changeFireModeTime = 0.3f;
        /// <summary>Whether changing to this fire mode loads the weapon.</summary>
        public bool changeFireModeIsReload;

        /// <summary>Degrees from the lower to the upper edge of the player's view while aiming: fewer magnify more.</summary>
        public float aimFov = 50;
        /// <summary>Whether the mouse is always as slow as while aiming.</summary>
        public bool alwaysUseFineAim;
        /// <summary>Whether the mouse is as fast as the player has set it for scopes.</summary>
        public bool forceSniperAimSensitivity;
        /// <summary>Factor for the speed of the mouse while aiming.</summary>
        public float aimSensitivityMultiplier = 1;
        /// <summary>Seconds from the last round to the reload that begins by itself.</summary>
        public float autoReloadDelay;
        public bool canBeAimedWhileReloading;
        /// <summary>Whether the weapon reloads by itself even if the player has switched that off.</summary>
        public bool forceAutoReload;
        /// <summary>Whether a shot gives the shooter away.</summary>
        public bool loud = true;
        /// <summary>Whether the player's own weapon sounds to him as it does to others.</summary>
        public bool forceWorldAudioOutput;

        /// <summary>Where shots leave the weapon. Several muzzles take turns, shot by shot.</summary>
        public Transform[] muzzles = [];
        /// <summary>Muzzles that take the place of <see cref="muzzles"/> in the hands of bots.</summary>
        public Transform[] optionalThirdPersonMuzzles = [];
        /// <summary>Particles that throw out cartridges, in the player's own view.</summary>
        public ParticleSystem[] casingParticles = [];
        /// <summary>Whether all muzzles fire at once.</summary>
        public bool fireFromAllMuzzles;
        /// <summary>Shots from each muzzle that fires: more than one make a shotgun.</summary>
        public int projectilesPerShot = 1;
        /// <summary>The shot that the weapon fires. Damage and speed are settings of the shot.</summary>
        public SceneObject? projectilePrefab
        {
            get;
            set => field = !value || value.Get<Projectile>() ? value : throw new ArgumentException($"{value.Name} is no shot; the game's lie in prefabs/weapons/shots");
        }

        /// <summary>The object that fills the screen while the player looks through a scope.</summary>
        public SceneObject? scopeAimObject;

        /// <summary>How hard a shot pushes back: 1 is soft, 4 is hard.</summary>
        public float kickback = 2;
        /// <summary>A push to a random side, on the same scale.</summary>
        public float randomKick = 0.2f;
        /// <summary>Spread of every shot.</summary>
        public float spread;
        /// <summary>Spread that each shot adds for those that follow quickly.</summary>
        public float followupSpreadGain;
        /// <summary>The most spread that shots can add when fired from the hip.</summary>
        public float followupMaxSpreadHip;
        /// <summary>The most spread that shots can add while aiming.</summary>
        public float followupMaxSpreadAim;
        /// <summary>Seconds after a shot until the added spread begins to shrink.</summary>
        public float followupSpreadStayTime;
        /// <summary>Seconds that the added spread then takes to be gone.</summary>
        public float followupSpreadDissipateTime = 1;
        /// <summary>How far a shot shakes the weapon in the player's hands.</summary>
        public float snapMagnitude = 0.3f;
        /// <summary>Seconds for which a shot shakes the weapon.</summary>
        public float snapDuration = 0.4f;
        /// <summary>How often the weapon swings to and fro while it shakes.</summary>
        public float snapFrequency = 4;
        /// <summary>Share of a shot's push that is left for somebody who lies down.</summary>
        public float kickbackProneMultiplier = 0.6f;
        /// <summary>Share of the added spread that is left for somebody who lies down.</summary>
        public float followupSpreadProneMultiplier = 0.5f;
        /// <summary>Kept for old packs, without effect.</summary>
        public float spreadProneMultiplier = 1, snapProneMultiplier = 0.5f;

        /// <summary>Metres by which a bot may aim past an enemy and fire all the same; for bombs, past their target.</summary>
        public float aiAllowedAimSpread = 1;
        /// <summary>Metres by which a bot's aim wanders about an enemy.</summary>
        public float aiAimSwing;
        /// <summary>Whether bots take the weapon against a soldier.</summary>
        public Effectiveness effInfantry = Effectiveness.Yes;
        /// <summary>Whether bots take the weapon against several soldiers who stand together.</summary>
        public Effectiveness effInfantryGroup;
        /// <summary>Whether bots take the weapon against cars and open boats.</summary>
        public Effectiveness effUnarmored = Effectiveness.Yes;
        /// <summary>Whether bots take the weapon against tanks.</summary>
        public Effectiveness effArmored;
        /// <summary>Whether bots take the weapon against helicopters.</summary>
        public Effectiveness effAir;
        /// <summary>Whether bots take the weapon against planes.</summary>
        public Effectiveness effAirFastMover;
        /// <summary>Metres up to which bots like to use the weapon.</summary>
        public float effectiveRange = 600;
        /// <summary>When bots stand still to fire.</summary>
        public HaltStrategy haltStrategy;
        /// <summary>How soldiers hold the weapon: 0 long weapon, 1 pistol, 2 launcher on the shoulder, 3 something to throw, 4 heavy weapon, 5 blade or tool, 6 short weapon for two hands.</summary>
        public int pose;

        /// <summary>Whether shots heat the weapon up. When it is too hot it cannot fire until it is cold again.</summary>
        public bool applyHeat;
        /// <summary>Heat that each shot adds: at 1 the weapon is too hot.</summary>
        public float heatGainPerShot;
        /// <summary>Heat that the weapon loses in a second.</summary>
        public float heatDrainRate = 0.25f;
        /// <summary>What glows when the weapon is hot.</summary>
        public MaterialTarget heatMaterial = new();
        public Color heatColor = Color.Black;
        /// <summary>How much of <see cref="heatColor"/> is seen at each heat from 0 to 1.</summary>
        public Curve heatColorGain = new();
        public ParticleSystem? overheatParticles;
        public AudioSource? overheatSound;
        /// <summary>Whether the weapon fires only some time after the trigger was pulled.</summary>
        public bool useChargeTime;
        /// <summary>Seconds from the trigger to the shot.</summary>
        public float chargeTime = 0.5f;
        public AudioSource? chargeSound;

        /// <summary>Whether a reload first puts the remaining rounds back among the spare ones.</summary>
        public bool dropAmmoWhenReloading;
        /// <summary>
        /// Rounds that stay in the weapon in spite of <see cref="dropAmmoWhenReloading"/>, such as the one in the barrel.
        /// </summary>
        public int maxRemainingAmmoAfterDrop;
        /// <summary>Whether a reload loads no more than <see cref="maxAmmoPerReload"/>: shell by shell.</summary>
        public bool useMaxAmmoPerReload;
        /// <summary>The most rounds that one reload brings.</summary>
        public int maxAmmoPerReload = 30;
        /// <summary>
        /// Whether the player's reloads run as a chain of motions, each loading one of <see cref="allowedReloads"/> rounds. Its animator needs
        /// the whole number "reload motion" for that, and clips that call <c>MotionDone</c> after each and <c>ReloadDone</c> at the end;
        /// without them it loads as usual.
        /// </summary>
        public bool advancedReload;
        /// <summary>Numbers of rounds for which the weapon's animator has a motion.</summary>
        public int[] allowedReloads = [];
        /// <summary>The sights or magnifications of the weapon; the player changes between them.</summary>
        public SightMode[] sightModes = [];
        /// <summary>Whether the weapon, on a touch screen, can fire by itself when an enemy is in front of the muzzle.</summary>
        public bool autoFireSuport = true;
    }

    /// <summary>One of the sights or magnifications between which the player can change.</summary>
    public struct SightMode
    {
        /// <summary>Whether <see cref="fov"/> replaces the weapon's own field of view.</summary>
        public bool overrideFov;
        public float fov;
        public string name;
    }
}
