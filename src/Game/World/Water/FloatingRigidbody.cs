namespace Game;

/// <summary>Makes a body float: each sample point on its hull that is under water lifts a part of its weight.</summary>
[ForAuthors("Vehicles")]
public sealed class FloatingRigidbody : Component
{
    public const int MIN_SAMPLERS_UNDERWATER_APPLY_DRAG = 2;

    /// <summary>The points on the body at which the water pushes it up.</summary>
    public Transform[] floatingSamplers = null!;
    /// <summary>How hard water pushes the body up, in metres per second squared.</summary>
    public float floatAcceleration = 10;
    /// <summary>The depth, in metres, at which a sample point lifts with full force.</summary>
    public float floatDepth = 0.5f;
    /// <summary>
    /// How quickly the body loses speed while it floats, and how quickly it stops turning. At 1, about two thirds are gone after a second.
    /// </summary>
    public float waterDrag = 2, waterAngularDrag = 2;

    [State] public float airDrag, airAngularDrag;
    [State] public Rigidbody? rigidbody;
    /// <summary>How many sample points were under water in the last physics step.</summary>
    [State] public int samplersInWater;
    [State] public bool waterDragApplied;

    /// <summary>Lifts a body for one physics step. Boats use this, too.</summary>
    /// <returns>How many sample points are under water.</returns>
    public static int ApplyFloatingPhysics(Transform[] samplers, Rigidbody rigidbody, float floatDepth, float floatAcceleration)
    {
        var inWater = 0;
        foreach (var sampler in samplers)
        {
            var place = sampler.Position;
            if (!WaterLevel.IsInWater(place, out var depth))
                continue;
            inWater++;
            var lift = floatAcceleration * Math.Clamp(depth / floatDepth, 0, 1) / samplers.Length;
            // The lift acts above the point, so that the body hangs upright rather than tips over.
            rigidbody.AddForceAtPosition(new Vector3(0, lift, 0), place + Vector3.UnitY);
        }
        return inWater;
    }

    protected override void OnCreated()
    {
        rigidbody = Get<Rigidbody>();
        if (rigidbody)
            (airDrag, airAngularDrag) = (rigidbody.Drag, rigidbody.AngularDrag);
    }

    protected override void OnPhysicsStep()
    {
        if (!rigidbody)
            return;
        samplersInWater = ApplyFloatingPhysics(floatingSamplers, rigidbody, floatDepth, floatAcceleration);
        var isAfloat = samplersInWater >= Math.Min(MIN_SAMPLERS_UNDERWATER_APPLY_DRAG, floatingSamplers.Length);
        if (isAfloat == waterDragApplied)
            return;
        waterDragApplied = isAfloat;
        (rigidbody.Drag, rigidbody.AngularDrag) = isAfloat ? (waterDrag, waterAngularDrag) : (airDrag, airAngularDrag);
    }
}
