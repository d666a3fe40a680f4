namespace Engine;

/// <summary>Which layers collide with each other, and the gravity.</summary>
public static partial class Physics
{
    private static readonly int[] meeting = Enumerable.Repeat(-1, 32).ToArray();

    public static Vector3 Gravity { get; set; } = new(0, -9.81f, 0);

    /// <summary>
    /// Sets whether bodies on two layers collide and set off each other's triggers. Queries ignore this. Call it before a level is loaded.
    /// </summary>
    public static void SetLayersMeet(int a, int b, bool meet)
    {
        meeting[a] = meet ? meeting[a] | 1 << b : meeting[a] & ~(1 << b);
        meeting[b] = meet ? meeting[b] | 1 << a : meeting[b] & ~(1 << a);
    }

    /// <summary>The layers that collide with this layer, as a bit mask.</summary>
    public static int LayersMeeting(int layer) => meeting[layer];

    /// <summary>All layers that collide with at least one other. Objects on the remaining layers are only found by queries.</summary>
    internal static int SolidLayers
    {
        get
        {
            var layers = 0;
            for (var layer = 0; layer < meeting.Length; layer++)
                layers |= meeting[layer] != 0 ? 1 << layer : 0;
            return layers;
        }
    }

    [ResetsStatics]
    private static void Reset()
    {
        Gravity = new Vector3(0, -9.81f, 0);
        Array.Fill(meeting, -1);
        QueriesMeetTriggers = false;
    }
}
