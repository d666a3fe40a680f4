namespace Game;

/// <summary>A ladder that rises from its object's position along the object's up axis. Paths lead over it from exit to exit.</summary>
public sealed class Ladder : PathfindingLink
{
    /// <summary>Length of the ladder in metres.</summary>
    public float height = 10;
    /// <summary>Where a climber steps off, seen from the lower end of the ladder and from its upper end.</summary>
    public Vector3 bottomExitDirection = -Vector3.UnitZ, topExitDirection = Vector3.UnitZ;
    /// <summary>The two nodes by which paths lead over the ladder.</summary>
    [State] public NavNode? bottomNode, topNode;

    public override bool IsOk => true;
    public override Vector3 StartPosition => GetBottomExitPosition();
    public override Vector3 EndPosition => GetTopExitPosition();

    public Vector3 GetPositionAtHeight(float h) => Transform.Position + Transform.Up * h;
    public Vector3 GetBottomPosition() => Transform.Position;
    public Vector3 GetTopPosition() => GetPositionAtHeight(height);
    public float GetProjectedHeightAtPosition(Vector3 position) => Math.Clamp(SMath.ProjectScalar(position - Transform.Position, Transform.Up), 0, height);
    public Vector3 GetClosestPositionTo(Vector3 position) => GetPositionAtHeight(GetProjectedHeightAtPosition(position));
    public Vector3 GetBottomExitPosition() => Transform.ToWorldPoint(bottomExitDirection);
    public Vector3 GetTopExitPosition() => GetTopPosition() + Transform.ToWorldVector(topExitDirection);

    protected override void OnNodeCreated(NavNode node) => node.Tag = PathfindingManager.LADDER_TAG;

    protected override void OnStarted() => Schedule(nameof(Enter), Enter, 0.5f);

    /// <summary>Registers the ladder, so that soldiers can climb it and find paths over it.</summary>
    internal void Enter()
    {
        ActorManager.RegisterLadder(this);
        if (bottomNode is null && PathfindingManager.instance && !PathfindingManager.instance.FindLadderNodes(this))
            Log.Warning($"No pathfinding nodes found for ladder {Name}, is pathfinding navmesh outdated?");
    }
}
