namespace Game;

public sealed partial class IngameDebugGizmos
{
    /// <summary>A debug line that is shown for some seconds of game time.</summary>
    public sealed class Gizmo
    {
        public readonly Vector3 lineStart, lineEnd;
        public Color color;
        private TimedAction lifetimeAction;

        public Gizmo(Vector3 start, Vector3 end, Color color, float duration)
        {
            (lineStart, lineEnd, this.color) = (start, end, color);
            lifetimeAction = new TimedAction(duration);
            lifetimeAction.Start();
        }

        public bool Expired() => lifetimeAction.TrueDone();

        public void Draw() => DebugLines.Draw(lineStart, lineEnd, color);
    }
}
