namespace Engine;

/// <summary>A few neighbouring instances of a <see cref="DrawBatch"/>. While none of them changes, a camera that does not see the ball around them need not look at each.</summary>
internal struct RestingRows
{
    public const int Most = 16;
    private Vector4 sphere;
    /// <summary>Distance in metres beyond which none of the instances is drawn.</summary>
    private float reach;
    /// <summary>
    /// How often <see cref="MayBeSeen"/> was called since an instance last changed, up to 2. The ball is measured at the second call.
    /// </summary>
    private int looks;

    /// <summary>
    /// A number to sort objects by their place, so that neighbours come one after the other. It is made of the binary digits of x and z in
    /// turn (a Morton code).
    /// </summary>
    public static int OrderOf(Vector3 place)
    {
        const int half = 2048, cell = 16;
        var (x, z, order) = ((int)(place.X + half) / cell, (int)(place.Z + half) / cell, 0);
        for (var bit = 0; bit < 8; bit++)
            order |= (x >> bit & 1) << 2 * bit | (z >> bit & 1) << 2 * bit + 1;
        return order;
    }

    /// <summary>Notes that one of the instances changes. Any thread may call this.</summary>
    public void Stir() => looks = 0;

    public bool MayBeSeen(Picture picture, ReadOnlySpan<InstanceState> rows)
    {
        if (looks < 2)
        {
            if (looks++ == 0)
                return true;        // something that moves in each frame is not worth measuring
            Measure(rows);
        }
        var nearest = Vector3.Distance(picture.View.Eye, sphere.AsVector3()) - sphere.W;
        return nearest * picture.View.Nearness < reach && picture.MaySee(sphere);
    }

    private void Measure(ReadOnlySpan<InstanceState> rows)
    {
        reach = 0;
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (ref readonly var row in rows)
        {
            low = Vector3.Min(low, row.Sphere.AsVector3() - new Vector3(row.Sphere.W));
            high = Vector3.Max(high, row.Sphere.AsVector3() + new Vector3(row.Sphere.W));
            reach = MathF.Max(reach, MathF.Sqrt(row.To));
        }
        sphere = new Vector4((low + high) / 2, Vector3.Distance(low, high) / 2 + 0.1f);
    }
}
