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
        /// <summary>Whether the weapon keeps firing while the trigger is held.</summary>
        public bool auto;
        /// <summary>Rounds in the magazine; −1 for an unlimited number.</summary>
        public int ammo = 10;
        /// <summary>Spare rounds, in addition to those in the magazine; −2 for an unlimited number, −1 for a weapon that never has any.</summary>
        public int spareAmmo = 50;
        /// <summary>Spare rounds that the weapon gets from an ammunition box at a time.</summary>
        public int resupplyNumber = 10;
        /// <summary>Seconds that a reload takes.</summary>
        public float reloadTime = 2;
        /// <summary>Seconds from one shot to the next.</summary>
        public float cooldown = 0.2f;
        /// <summary>Seconds from drawing the weapon until it can fire.</summary>
        public float unholsterTime = 1.2f;
        /// <summary>Whether drawing the weapon also reloads it.</summary>
        public bool unholsterIsReload;
        /// <summary>Seconds that it takes to change to this fire mode.</summary>
        public float changeFireModeTime = 0.3f;
        /// <summary>Whether changing to this fire mode also reloads the weapon.</summary>
        public bool changeFireModeIsReload;

        /// <summary>Vertical field of view while aiming, in degrees; a smaller one magnifies more.</summary>
        public float aimFov = 50;
        /// <summary>Whether the lower mouse sensitivity for aiming is always used, even while the player does not aim.</summary>
        public bool alwaysUseFineAim;
        /// <summary>Whether aiming uses the mouse sensitivity that the player has set for scopes, even without a scope.</summary>
        public bool forceSniperAimSensitivity;
        /// <summary>Multiplies the mouse sensitivity while aiming.</summary>
        public float aimSensitivityMultiplier = 1;
        /// <summary>Seconds between the last shot in the magazine and the automatic reload.</summary>
        public float autoReloadDelay;
        public bool canBeAimedWhileReloading;
        /// <summary>Whether the weapon reloads automatically even if the player has switched automatic reloading off.</summary>
        public bool forceAutoReload;
        /// <summary>Whether a shot reveals the shooter: bots notice him, and the map shows him.</summary>
        public bool loud = true;
        /// <summary>Whether the player's own shots are mixed like the sounds of everybody else's weapons.</summary>
        public bool forceWorldAudioOutput;

        /// <summary>Where shots leave the weapon. Several muzzles take turns, shot by shot.</summary>
        public Transform[] muzzles = [];
        /// <summary>Muzzles that are used instead of <see cref="muzzles"/> in the hands of bots.</summary>
        public Transform[] optionalThirdPersonMuzzles = [];
        /// <summary>Particle systems that eject cartridge cases in the player's own view.</summary>
        public ParticleSystem[] casingParticles = [];
        /// <summary>Whether all muzzles fire at once.</summary>
        public bool fireFromAllMuzzles;
        /// <summary>How many projectiles each muzzle fires per shot; a shotgun fires several.</summary>
        public int projectilesPerShot = 1;
        /// <summary>The template of the projectile that the weapon fires. It also sets damage and speed.</summary>
        public SceneObject? projectilePrefab
        {
            get;
            set => field = !value || value.Get<Projectile>() ? value : throw new ArgumentException($"{value.Name} is no shot; the game's lie in prefabs/weapons/shots");
        }

        /// <summary>The object that fills the screen while the player looks through a scope.</summary>
        public SceneObject? scopeAimObject;

        /// <summary>How hard a shot pushes the weapon back: 1 is soft, 4 is hard.</summary>
        public float kickback = 2;
        /// <summary>How hard a shot also pushes the weapon in a random direction, on the same scale as <see cref="kickback"/>.</summary>
        public float randomKick = 0.2f;
        /// <summary>Spread of every shot, before <see cref="followupSpreadGain"/> adds to it.</summary>
        public float spread;
        /// <summary>Spread that each shot adds to the shots that follow it quickly.</summary>
        public float followupSpreadGain;
        /// <summary>The most spread that shots can add when fired from the hip.</summary>
        public float followupMaxSpreadHip;
        /// <summary>The most spread that shots can add while aiming.</summary>
        public float followupMaxSpreadAim;
        /// <summary>Seconds after a shot until the added spread begins to shrink.</summary>
        public float followupSpreadStayTime;
        /// <summary>Seconds that the added spread takes to shrink to nothing.</summary>
        public float followupSpreadDissipateTime = 1;
        /// <summary>How far a shot shakes the weapon in the player's hands.</summary>
        public float snapMagnitude = 0.3f;
        /// <summary>Seconds for which a shot shakes the weapon.</summary>
        public float snapDuration = 0.4f;
        /// <summary>How fast a shot makes the weapon swing. Up to about 10 it swings one way and back; above that also the other way.</summary>
        public float snapFrequency = 4;
        /// <summary>Share of the recoil that is left when the shooter lies down.</summary>
        public float kickbackProneMultiplier = 0.6f;
        /// <summary>Share of the added spread that is left when the shooter lies down.</summary>
        public float followupSpreadProneMultiplier = 0.5f;
        /// <summary>Kept for old packs, without effect.</summary>
        public float spreadProneMultiplier = 1, snapProneMultiplier = 0.5f;

        /// <summary>How far beside an enemy a bot may aim, in metres, and still fire; for bombs, how far from the target they may land.</summary>
        public float aiAllowedAimSpread = 1;
        /// <summary>How far a bot's aim sways around an enemy, in metres.</summary>
        public float aiAimSwing;
        /// <summary>Whether bots use, or even prefer, the weapon against single soldiers.</summary>
        public Effectiveness effInfantry = Effectiveness.Yes;
        /// <summary>Whether bots use, or even prefer, the weapon against several soldiers who stand together.</summary>
        public Effectiveness effInfantryGroup;
        /// <summary>Whether bots use, or even prefer, the weapon against cars and open boats.</summary>
        public Effectiveness effUnarmored = Effectiveness.Yes;
        /// <summary>Whether bots use, or even prefer, the weapon against tanks.</summary>
        public Effectiveness effArmored;
        /// <summary>Whether bots use, or even prefer, the weapon against helicopters.</summary>
        public Effectiveness effAir;
        /// <summary>Whether bots use, or even prefer, the weapon against planes.</summary>
        public Effectiveness effAirFastMover;
        /// <summary>Distance in metres up to which bots consider the weapon effective.</summary>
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
        /// <summary>The material that glows when the weapon is hot.</summary>
        public MaterialTarget heatMaterial = new();
        public Color heatColor = Color.Black;
        /// <summary>How much of <see cref="heatColor"/> is seen at each heat from 0 to 1.</summary>
        public Curve heatColorGain = new();
        public ParticleSystem? overheatParticles;
        public AudioSource? overheatSound;
        /// <summary>Whether the weapon fires only some time after the trigger was pulled.</summary>
        public bool useChargeTime;
        /// <summary>Seconds from pulling the trigger to the shot.</summary>
        public float chargeTime = 0.5f;
        public AudioSource? chargeSound;

        /// <summary>Whether a reload first moves the rounds in the magazine back to the spare ones.</summary>
        public bool dropAmmoWhenReloading;
        /// <summary>
        /// Rounds that stay in the weapon in spite of <see cref="dropAmmoWhenReloading"/>, such as the one in the barrel.
        /// </summary>
        public int maxRemainingAmmoAfterDrop;
        /// <summary>Whether one reload loads at most <see cref="maxAmmoPerReload"/> rounds, as when shells are loaded one by one.</summary>
        public bool useMaxAmmoPerReload;
        /// <summary>The most rounds that one reload loads.</summary>
        public int maxAmmoPerReload = 30;
        /// <summary>
        /// Whether the player's reload is made up of several animations, each of which loads one of the numbers of rounds in <see
        /// cref="allowedReloads"/>. The weapon's animator needs the whole-number parameter "reload motion" for that, and clips that call
        /// <c>MotionDone</c> after each of these animations and <c>ReloadDone</c> at the end; without them the weapon reloads as usual.
        /// </summary>
        public bool advancedReload;
        /// <summary>Numbers of rounds that the weapon's animator can load in one animation.</summary>
        public int[] allowedReloads = [];
        /// <summary>The sights or magnifications of the weapon; the player changes between them.</summary>
        public SightMode[] sightModes = [];
        /// <summary>Whether the weapon, on a touch screen, can fire by itself when an enemy is in front of the muzzle.</summary>
        public bool autoFireSuport = true;
    }

    /// <summary>One of the sights or magnifications between which the player can change.</summary>
    public struct SightMode()
    {
        /// <summary>Whether <see cref="fov"/> replaces the weapon's own field of view.</summary>
        public bool overrideFov;
        public float fov;
        public string name = "";
    }
}
