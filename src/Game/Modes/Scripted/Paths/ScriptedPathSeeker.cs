namespace Game;

/// <summary>
/// Works out how somebody walks a <see cref="ScriptedPath"/>: where he is, in which stance and where he looks. He waits at nodes that ask for it,
/// and at meetings until <see cref="Synchronize"/> lets him go on.
/// </summary>
public sealed partial class ScriptedPathSeeker(IScriptedPathSeekerCallbackTarget callbackTarget)
{
    /// <summary>
    /// How the walker behaves at present, as the modifiers that he has passed demand: whether he is on his guard, leans, or looks at
    /// something.
    /// </summary>
    public struct ModifierData
    {
        public bool isNotAlert, isLeaning, hasOverrideLookAtPoint, hasHeadLookAtPoint;
        public float lean;
        public Vector3 overrideLookAtPoint, headLookAtPoint, prevHeadLookAtPoint;
    }

    public const int MIN_VALID_NODE_COUNT = 2;
    public const byte SYNC_NUMBER_NONE = 255;

    public readonly IScriptedPathSeekerCallbackTarget callbackTarget = callbackTarget;
    public ScriptedPath? path;
    public Vector3 position;
    public Quaternion rotation = Quaternion.Identity;
    public ScriptedPathNode.Stance stance;
    public bool isTraversingPath, awaitingSync;
    /// <summary>The number of the next meeting on the path, where the walker waits until <see cref="Synchronize"/> lets him go on.</summary>
    public byte nextSyncNumber = SYNC_NUMBER_NONE;
    public ModifierData modifierData;

    private readonly Queue<ScriptedPathEdgeModifier> pendingModifiers = [];
    private int destinationNodeIndex;
    private Vector3 nodeStartPosition;
    /// <summary>The number of the node behind the walker, plus how much of the way to the next one is done.</summary>
    private float currentSeekerSequenceValue;
    private TimedAction waitAction = new(1);

    /// <summary>Begins to walk a path.</summary>
    /// <param name="startIndex">The node to walk to first, 1 or more.</param>
    public void SetPath(ScriptedPath path, Vector3 position, Quaternion rotation, int startIndex = 1)
    {
        (this.path, this.position, this.rotation) = (path, position, rotation);
        pendingModifiers.Clear();
        foreach (var modifier in path.modifiers.OrderBy(static modifier => modifier.SequenceValue))
            pendingModifiers.Enqueue(modifier);
        isTraversingPath = path.GetNodeCount() >= MIN_VALID_NODE_COUNT;
        if (!isTraversingPath)
        {
            ModManager.HandleModException(new InvalidOperationException($"ScriptedPath must have {MIN_VALID_NODE_COUNT} or more nodes"));
            return;
        }
        modifierData = default;
        destinationNodeIndex = Math.Max(startIndex, 1) - 1;
        NextNode();
        UpdateNextSyncNumber();
    }

    /// <summary>Moves the walker on by <paramref name="dt"/> seconds.</summary>
    /// <param name="defaultSpeed">Metres per second before the first node and after the last.</param>
    public void Update(float dt, float defaultSpeed = ScriptedPathNode.DEFAULT_SPEED)
    {
        if (!isTraversingPath || awaitingSync || dt <= 0 || !waitAction.TrueDone())
            return;
        UpdateMovement(dt, defaultSpeed);
        UpdateModifiers();
    }

    public void Synchronize(byte syncNumber)
    {
        if (!awaitingSync || syncNumber != nextSyncNumber)
            return;
        NextNode();
        UpdateNextSyncNumber();
    }

    public void Stop() => isTraversingPath = false;

    private void TryNextNode()
    {
        if (path!.pathNodes[destinationNodeIndex].synchronize)
            awaitingSync = true;
        else
            NextNode();
    }

    private void NextNode()
    {
        var reached = path!.pathNodes[destinationNodeIndex];
        awaitingSync = false;
        (nodeStartPosition, stance) = (position, reached.stance);
        destinationNodeIndex++;
        if (destinationNodeIndex >= path.GetNodeCount())
            Stop();
        else if (reached.waitTime > 0)
            waitAction.StartLifetime(reached.waitTime);
    }

    private void UpdateNextSyncNumber()
    {
        var next = path!.pathNodes.FindIndex(Math.Min(destinationNodeIndex, path.GetNodeCount()), static node => node.synchronize);
        nextSyncNumber = next < 0 ? SYNC_NUMBER_NONE : path.pathNodes[next].syncNumber;
    }

    /// <summary>Lets the next modifier on the path act. There is at most one in a frame, so that each can be seen.</summary>
    private void UpdateModifiers()
    {
        if (!pendingModifiers.TryPeek(out var next) || currentSeekerSequenceValue <= next.SequenceValue)
            return;
        pendingModifiers.Dequeue();
        try
        {
            next.OnPassed(this);
        }
        catch (Exception failure)
        {
            Log.Failure($"{next}", failure);
        }
    }
}
