namespace Game;

/// <summary>A path that a mission lays down for one soldier. It stays where it was when the level started.</summary>
public sealed class ScriptedPath : Component
{
    public List<ScriptedPathNode> pathNodes = [];
    /// <summary>What else happens along the path, such as gestures.</summary>
    public ScriptedPathEdgeModifier[] modifiers = [];
    [State] public Matrix4x4 localToWorld = Matrix4x4.Identity;

    protected override void OnCreated() => localToWorld = Transform.ToWorld;

    public int GetNodeCount() => pathNodes.Count;
    public Vector3 GetNodeWorldPosition(int index) => Vector3.Transform(pathNodes[index].localPosition, localToWorld);
}
