namespace Game;

/// <summary>
/// A battalion on the campaign map, shown as a game piece that can be picked up, moved, set down and knocked over. Its position is computed in each
/// frame from its place and its current movement.
/// </summary>
public sealed class SoldierMiniature : Component
{
    private const float PICK_UP_FLOAT_HEIGHT = 0.1f, PICK_UP_FLOAT_WOBBLE_HEIGHT = 0.02f, PICK_UP_FLOAT_WOBBLE_FREQUENCY = 2.5f,
        TRANSITION_ARC_HEIGHT = 0.25f, DROP_HEIGHT = 1, DROP_BOUNCE_HEIGHT = 0.12f;
    public const int LAYER = 0;

    /// <summary>The models for infantry and tanks of the blue side, then for those of the red side.</summary>
    public Model[] figures = [];
    /// <summary>
    /// For each side, how many degrees its pieces are turned while they wait: towards the player, and a little towards the enemy.
    /// </summary>
    public float[] facing = [0, 0];
    public ModelRenderer? figure;
    public Material? tapMaterial;
    public AudioSource? voice;
    /// <summary>The sounds when the piece is set down: wood on wood.</summary>
    public AudioClip[] knocks = [];

    [State] public LevelClickable level = null!;
    [State] public Transform rootTransform = null!;
    [State] public int team;
    [State] public bool isPickedUp;
    /// <summary>Whether the battalion has already acted, and cannot act again in this turn.</summary>
    [State] public bool isTapped;

    private Material? normalMaterial;
    private Quaternion ownTurn = Quaternion.Identity;
    private Vector3 transitionOriginPosition, localPositionOffset;
    private Quaternion transitionOriginRotation = Quaternion.Identity, localRotationOffset = Quaternion.Identity;
    private bool useArcTransition;
    private TimedAction transitionAction = new(0.5f), pickUpAction = new(0.1f), dropAction = new(0.5f), wakeUpAction = new(0.3f), dieAction = new(1);

    /// <summary>Gives the piece the look of its side.</summary>
    /// <param name="armoured">
    /// Whether the piece is shown as a tank. A mixture of tanks and infantry makes it easier to count the battalions at a place.
    /// </param>
    public void SetTeam(int side, bool armoured)
    {
        (team, ownTurn) = (side, Quaternion.CreateFromAxisAngle(Vector3.UnitY, facing[side] * Maths.DegreesToRadians));
        if (!figure)
            return;
        figure.Model = figures[side * 2 + (armoured ? 1 : 0)];
        normalMaterial = figure.SharedMaterial;
    }

    /// <summary>Moves the battalion to another place.</summary>
    /// <returns>False if the place is full. The battalion then stays where it was.</returns>
    public bool SetLevel(LevelClickable to)
    {
        if (!to.HasEmptySoldierSlot())
            return false;
        if (level)
            level.RemoveSoldier(this);
        to.AddSoldier(this);
        level = to;
        SetRootTransform(to.GetSoldierMiniatureRoot(this));
        return true;
    }

    public bool TransitionToLevel(LevelClickable to, bool useArcTransition)
    {
        var (position, rotation) = (Transform.Position, Transform.Rotation);
        if (!SetLevel(to))
            return false;
        StartTransition(position, rotation, useArcTransition);
        return true;
    }

    public void TransitionToRootTransform(Transform root, bool useArcTransition)
    {
        StartTransition(Transform.Position, Transform.Rotation, useArcTransition);
        SetRootTransform(root);
    }

    public void TransitionToLocalOffset(Vector3 localPosition, Quaternion localRotation)
    {
        StartTransition(Transform.Position, Transform.Rotation, useArc: false);
        (localPositionOffset, localRotationOffset) = (localPosition, localRotation);
    }

    private void StartTransition(Vector3 position, Quaternion rotation, bool useArc)
    {
        (transitionOriginPosition, transitionOriginRotation, useArcTransition) = (position, rotation, useArc);
        transitionAction.Start();
        if (useArc)
            Schedule(nameof(Knock), Knock, transitionAction.lifetime);
    }

    public void SetRootTransform(Transform root)
    {
        rootTransform = root;
        (localPositionOffset, localRotationOffset) = (Vector3.Zero, Quaternion.Identity);
    }

    /// <summary>Puts the piece in its place at once and ends all its movements.</summary>
    public void ResetTransform()
    {
        SetRootTransform(rootTransform);
        transitionAction.Stop();
        dropAction.Stop();
        dieAction.Stop();
        Pose();
    }

    public void SetTapped(bool tapped)
    {
        isTapped = tapped;
        if (figure && tapMaterial is not null)
            figure.SharedMaterial = tapped ? tapMaterial : normalMaterial;
    }

    public void PickUp() => LiftOrSet(true);
    public void SetDown() => LiftOrSet(false);

    private void LiftOrSet(bool up)
    {
        isPickedUp = up;
        pickUpAction.Start();
    }

    public void PlayDropAnimation(float duration)
    {
        dropAction.StartLifetime(duration);
        Schedule(nameof(Knock), Knock, duration / 2);
    }

    private void Knock()
    {
        if (voice)
            voice.PlayOneShot(Dice.Show.Pick(knocks));
    }

    public void PlayWakeUpAnimation() => wakeUpAction.StartLifetime(Dice.Show.Range(0.2f, 0.4f));

    /// <summary>Makes the piece fall over, without removing the battalion.</summary>
    /// <returns>How many seconds the fall takes.</returns>
    public float PlayDeathAnimation()
    {
        dieAction.StartLifetime(Dice.Show.Range(0.9f, 1.2f));
        return dieAction.lifetime;
    }

    public bool IsDying => !dieAction.TrueDone();

    /// <summary>Makes the piece fall over, and removes its battalion from the campaign.</summary>
    public void Die()
    {
        level.RemoveSoldier(this);
        Schedule(nameof(Cleanup), Cleanup, PlayDeathAnimation());
    }

    private void Cleanup() => Object.Destroy();

    protected override void OnLateFrame() => Pose();

    private void Pose()
    {
        if (!rootTransform)
            return;
        var position = rootTransform.Position + Vector3.Transform(localPositionOffset, rootTransform.Rotation);
        var rotation = rootTransform.Rotation * localRotationOffset * ownTurn;
        var lifted = pickUpAction.Ratio();
        position.Y += (isPickedUp ? lifted : 1 - lifted) * (PICK_UP_FLOAT_HEIGHT + PICK_UP_FLOAT_WOBBLE_HEIGHT * MathF.Sin(PICK_UP_FLOAT_WOBBLE_FREQUENCY * Clock.Time));
        if (!dropAction.TrueDone())
            position.Y += Drop(dropAction.Ratio());
        Transform.LocalScale = Vector3.One;
        if (!dieAction.TrueDone())
            Fall(dieAction.Ratio(), ref position, ref rotation);
        if (!wakeUpAction.TrueDone())
        {
            var r = wakeUpAction.Ratio();
            rotation *= Maths.FromAngles(0, 0, MathF.Sin(20 * r) * (1 - r) * 10);
            position.Y += 0.05f * MathF.Sin(MathF.PI * r);
        }
        if (!transitionAction.TrueDone())
        {
            var r = transitionAction.Ratio();
            var s = Maths.SmoothStep(0, 1, r);
            position = Vector3.Lerp(transitionOriginPosition, position, s);
            position.Y += useArcTransition ? TRANSITION_ARC_HEIGHT * MathF.Sin(MathF.PI * r) : 0;
            rotation = Quaternion.Slerp(transitionOriginRotation, rotation, s);
        }
        Transform.SetPlace(position, rotation);
    }

    private static float Drop(float r) => r <= 0.5f ? DROP_HEIGHT * (1 - 2 * r) : DROP_BOUNCE_HEIGHT * MathF.Sin((2 * r - 1) * MathF.PI);

    private void Fall(float r, ref Vector3 position, ref Quaternion rotation)
    {
        var (tip, turn, shrink) = (Math.Clamp(3 * r, 0, 1), Math.Clamp(1.3f * r - 0.3f, 0, 1), Math.Clamp(2 * r - 1, 0, 1));
        position += rootTransform.Forward * (0.1f * r) + Vector3.UnitY * (0.05f * MathF.Sin(MathF.PI * tip));
        rotation *= Maths.FromAngles(tip * 10, -100 * turn + 60 * MathF.Sin(-MathF.PI * turn), tip * 90);
        Transform.LocalScale = new Vector3(1 - Maths.SmoothStep(0, 1, shrink));
    }
}
