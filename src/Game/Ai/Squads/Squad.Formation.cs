namespace Game;

/// <summary>The positions of a squad's members around their leader, and the pace that keeps them together.</summary>
public sealed partial class Squad
{
    public enum FormationType { Wedge, Vee, Line, File, EchelonLeft, EchelonRight, Diamond, Custom }

    private const float DEFAULT_PLAYER_FORMATION_WIDTH = 3, DEFAULT_PLAYER_FORMATION_DEPTH = 3;
    private const float FORMATION_WIDTH_DISTANCE_MIN = 3, FORMATION_WIDTH_DISTANCE_MAX = 5, FORMATION_DEPTH_DISTANCE_MIN = 2, FORMATION_DEPTH_DISTANCE_MAX = 4;
    private const float INFANTRY_MAX_SPEED_OUTSIDE_COMBAT = 5.5f, INFANTRY_MAX_SPEED_IN_COMBAT = 3.2f, INFANTRY_COVER_CLUSTER_SPEED = 2;
    private const float FOLLOWERS_LAGGING_BEHIND_DISTANCE = 15;

    public FormationType formation;
    /// <summary>Metres between two places of the formation, across the squad's heading and along it.</summary>
    public float formationWidth, formationDepth;
    /// <summary>Whether the followers keep their places around the leader.</summary>
    public bool shouldFollow = true;
    /// <summary>
    /// The places of a custom formation, as multiples of <see cref="formationWidth"/> to the leader's right and of
    /// <see cref="formationDepth"/> ahead of him.
    /// </summary>
    private Vector2[] customFormation = [new(0, -1)];

    public void SetFormation(FormationType type) => formation = type;
    public void SetRandomFormation() => formation = (FormationType)Dice.Game.Range(0, (int)FormationType.Custom);
    public void SetCustomFormation(Vector2[] offsets) => (customFormation, formation) = (offsets, FormationType.Custom);
    public void SetFormationSize(float width, float depth) => (formationWidth, formationDepth) = (width, depth);

    /// <summary>The point in the level where a follower belongs now.</summary>
    public Vector3 GetFollowerPosition(AiActorController member)
    {
        var head = leader!.actor.Position();
        var forward = (head - draggedPosition).ToGround().Normalized();
        if (leader is AiActorController { IsAlive: true, hasParachuteLandPosition: true, actor.parachuteDeployed: true } falling)
            head = falling.parachuteLandPosition;
        var place = PlaceInFormation(member.squadMemberIndex);
        return head + forward * place.Y + Vector3.Cross(Vector3.UnitY, forward) * place.X;
    }

    /// <summary>The place of a follower, in metres to the right of the leader and ahead of him.</summary>
    /// <param name="index">1 for the first follower.</param>
    public Vector2 PlaceInFormation(int index)
    {
        var (width, depth) = (formationWidth, formationDepth);
        var side = index % 2 == 0 ? 1 : -1;
        var pair = (index + 1) / 2;
        return formation switch
        {
            FormationType.Wedge => new(side * pair * width, -pair * depth),
            FormationType.Vee => new(side * pair * width, pair * depth),
            FormationType.Line => new(-side * pair * width, 0),
            FormationType.File => new(0, -index * width),
            FormationType.EchelonRight => -side * pair * new Vector2(0.5f * width, -depth),
            FormationType.EchelonLeft => -side * pair * new Vector2(-0.5f * width, -depth),
            FormationType.Diamond => PlaceInDiamond(index),
            _ => customFormation[(index - 1 + customFormation.Length) % customFormation.Length] * new Vector2(width, depth),
        };
    }

    /// <summary>The place of a follower in a diamond. Row v begins with follower v² and holds 2v + 1 men.</summary>
    private Vector2 PlaceInDiamond(int index)
    {
        var row = Math.Min((int)MathF.Sqrt(index), 7);
        var at = index - row * row;
        return new Vector2((at % 2 == 0 ? -1 : 1) * (row - at / 2) * formationWidth, -(row + at / 2) * formationDepth);
    }

    public float GetMaxTopSpeed() => squadVehicle is ArcadeCar { IsAlive: true } car ? IsInCar() ? CAR_SHARE_OF_TOP_SPEED * car.topSpeed : INFANTRY_MAX_SPEED_IN_COMBAT
        : anyMemberIsInTemporaryCover ? INFANTRY_COVER_CLUSTER_SPEED
        : IsTakingFire() ? INFANTRY_MAX_SPEED_IN_COMBAT : INFANTRY_MAX_SPEED_OUTSIDE_COMBAT;

    /// <summary>The highest speed at which the squad stays with its convoy, in metres a second; without a convoy there is no limit.</summary>
    public float GetSpeedRestriction() => hostCluster?.GetMaxAllowedSpeed()
        ?? parentCluster?.GetMaxAllowedSpeed() + bonusSpeedInParentCluster ?? float.MaxValue;

    public bool AreFollowersLaggingBehind() =>
        order?.type == Order.OrderType.Attack && (!squadVehicle || EveryoneSeatedInSquadVehicle()) && members.Count >= 2 && meanFollowerDistance > FOLLOWERS_LAGGING_BEHIND_DISTANCE;
}
