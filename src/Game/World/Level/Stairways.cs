namespace Game;

/// <summary>A straight flight of steps from the object's origin up or down to a point; see <see cref="StairwaysExtensions"/>.</summary>
public sealed class Stairways : Component
{
    /// <summary>The far end of the flight, seen from the object's origin.</summary>
    public Vector3 target;
    public bool singleAxis = true;
    /// <summary>Wanted height of a step, in metres. The actual height may differ a little, so that all steps are equally high.</summary>
    public float targetStepHeight = 0.2f;
    public float width = 2;
    /// <summary>
    /// How far the slanted bands along both sides reach beyond the front edges of the steps, as a multiple of the length of a step from front
    /// to back.
    /// </summary>
    public float depth = 1;
    public bool leftEdge = true, rightEdge = true;
    public float edgeWidth = 0.2f;

    protected override void OnCreated()
    {
        if (!this.IsBuilt())
            this.Build();
    }
}
