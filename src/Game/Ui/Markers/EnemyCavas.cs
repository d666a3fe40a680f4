namespace Game;

/// <summary>A mark over a soldier in the colour of his side. It faces the player, and is gone when the soldier is dead or far away.</summary>
public sealed class EnemyCavas : Component
{
    private const float HEIGHT = 0.36f, FASTEST_APPROACH = 150, LONGEST_REST = 0.5f;

    /// <summary>
    /// Distance in metres within which the mark over a soldier grows no larger: among his own squad the player would see nothing else.
    /// </summary>
    private const float NEAREST = 6;

    public SceneObject? image;
    /// <summary>Metres up to which the player sees the mark.</summary>
    public float range = 60;
    private Actor? actor;
    private Action? lookAgain;

    protected override void OnCreated() => actor = GetInParents<Actor>(includeInactive: true);

    /// <summary>Whether a soldier rides with the player, who would have the mark right in front of his eyes.</summary>
    private static bool RideTogether(Actor soldier, Actor player) => soldier.seat && player.seat && soldier.seat.vehicle == player.seat.vehicle;

    protected override void OnLateFrame()
    {
        var player = FpsActorController.instance;
        if (!actor || !image || !player)
            return;
        var way = player.Transform.Position - actor.Position();
        var distance = way.Length();
        var isSeen = !actor.dead && distance < range && !actor.distanceCull && !RideTogether(actor, player.actor) && !player.inPhotoMode;
        image.SetActive(isSeen);
        if (distance > range)
            RestWhileFar(distance);
        if (!isSeen)
            return;
        Transform.SetPlace(actor.ragdoll.HumanBoneTransformActive(HumanBone.Head).PassingPosition + new Vector3(0, HEIGHT, 0), Maths.Look(way.ToGround()));
        Transform.LocalScale = new Vector3(MathF.Min(distance / NEAREST, 1));
    }

    /// <summary>
    /// Checks the distance again only when a soldier so far away could have come near: most of a crowd need no check in each frame.
    /// </summary>
    private void RestWhileFar(float distance)
    {
        WantsLateFrames = false;
        Schedule(nameof(LookAgain), lookAgain ??= LookAgain, MathF.Min((distance - range) / FASTEST_APPROACH, LONGEST_REST));
    }

    private void LookAgain() => WantsLateFrames = true;
}
