namespace Game;

/// <summary>A way that a mission lays down for one soldier. It lies where it was when the level started.</summary>
public sealed class ScriptedPath : Component
{
    public List<ScriptedPathNode> pathNodes = [];
    /// <summary>What else happens on the way.</summary>
    public ScriptedPathEdgeModifier[] modifiers = [];
    [State] public Matrix4x4 localToWorld = Matrix4x4.Identity;

    protected override void OnCreated() => localToWorld = Transform.ToWorld;

    public int GetNodeCount() => pathNodes.Count;
    public Vector3 GetNodeWorldPosition(int index) => Vector3.Transform(pathNodes[index].localPosition, localToWorld);
}
