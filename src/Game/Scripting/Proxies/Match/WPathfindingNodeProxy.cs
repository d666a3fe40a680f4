namespace Game;

/// <summary>A piece of ground that paths can lead over.</summary>
[Proxy("PathfindingNode")]
public static class WPathfindingNodeProxy
{
    extension(WPathfindingNode self)
    {
        public Vector3 position => self.position;
        public Vector3 RandomPointOnSurface() => self.node.RandomPointOnSurface();
    }
}
