namespace Game;

/// <summary>
/// Shows where a weapon points: a beam from the sight and a dot on what it meets. It is on while the soldier is alert, but not while he
/// sprints or reloads, or while the weapon is hidden.
/// </summary>
[Order(LateFrame = FrameOrder.LateHands + 1), ForAuthors("Weapons")]
public sealed class LaserSight : Component
{
    /// <summary>
    /// What stops the beam: everything that stops shots, and the player, but not the hands and weapon that he sees in front of him.
    /// </summary>
    private const int RAY_MASK = (Masks.Shots | 1 << FpsActorController.PLAYER_LAYER) & ~(1 << FpsActorController.FIRST_PERSON_LAYER);
    private const float MAX_LENGTH = 500, NEAREST_TO_EYES = 1.2f;

    /// <summary>How many metres behind the sight the ray starts, so that it doesn't begin inside a wall.</summary>
    public float rayBackwardsOffset;
    /// <summary>
    /// The greatest length of the beam in metres, how much the dot grows with each metre so that it is still seen far away, and how many times
    /// larger it is on a bot's weapon.
    /// </summary>
    public float maxBeamLength = 10, dotScaleGainPerMeter = 0.05f, aiUserDotScaleMultiplier = 1.5f;
    /// <summary>The beam, one metre long at the scale 1, and the dot. The sight scales both: what is to be thinner or smaller lies below them.</summary>
    public Transform beamTransform = null!;
    public SceneObject dotObject = null!;
    /// <summary>Whether the beam stays on, whatever the user of the weapon does.</summary>
    public bool forceOn;
    private Weapon? weapon;

    protected override void OnStarted()
    {
        GameManager.SetupRecursiveLayer(beamTransform, 0);
        GameManager.SetupRecursiveLayer(dotObject.Transform, 0);
        weapon = GetInParents<Weapon>(includeInactive: true);
    }

    protected override void OnLateFrame()
    {
        if (!forceOn && !IsOn())
        {
            beamTransform.LocalScale = new Vector3(1, 1, 0);
            dotObject.SetActive(false);
            return;
        }
        var isBot = weapon && weapon.UserIsAI();
        if (isBot)
            Transform.Forward = weapon!.user!.controller.FacingDirection();
        var ahead = Transform.Forward.Normalized();
        var distance = MAX_LENGTH;
        // Only the eye needs this ray: it meets bodies where they stood a moment ago, which spares placing all of them once more.
        var meets = Physics.RaycastBeforeMoves(Transform.Position - ahead * rayBackwardsOffset, ahead, out var hit, MAX_LENGTH, RAY_MASK);
        if (meets)
        {
            distance = hit.Distance;
            dotObject.Transform.Position = hit.Point;
            dotObject.Transform.LocalScale = new Vector3((distance * dotScaleGainPerMeter + 1) * (isBot ? aiUserDotScaleMultiplier : 1));
        }
        var length = distance - rayBackwardsOffset;
        // The dot of an enemy's weapon on the player's own chest would fill his view.
        dotObject.SetActive(meets && length > 0 && (!isBot || Vector3.Distance(hit.Point, GameManager.GetPlayerCameraPosition()) > NEAREST_TO_EYES));
        beamTransform.LocalScale = new Vector3(1, 1, Math.Clamp(length, 0, maxBeamLength));
    }

    private bool IsOn() => weapon && weapon.user && !weapon.isHidden && !weapon.reloading && weapon.user.controller.IsAlert() && !weapon.user.controller.IsSprinting();
}
