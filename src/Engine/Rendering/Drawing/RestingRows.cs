namespace Engine;

/// <summary>
/// A group of neighbouring instances of a <see cref="DrawBatch"/>. While none of them changes, they are tested against a common bounding sphere, so
/// that a camera that doesn't see it can skip them all.
/// </summary>
internal struct RestingRows
{
    public const int Most = 16;
    private Vector4 sphere;
    /// <summary>The distance in metres beyond which none of the instances is drawn.</summary>
    private float reach;
    /// <summary>
    /// How often <see cref="MayBeSeen"/> was called since an instance last changed, up to 2. The bounding sphere is computed at the second call.
    /// </summary>
    private int looks;

    /// <summary>
    /// A number by which objects are sorted so that neighbours follow each other. It interleaves the bits of x and z (a Morton code).
    /// </summary>
    public static int OrderOf(Vector3 place)
    {
        const int half = 2048, cell = 16;
        var (x, z, order) = ((int)(place.X + half) / cell, (int)(place.Z + half) / cell, 0);
        for (var bit = 0; bit < 8; bit++)
            order |= (x >> bit & 1) << 2 * bit | (z >> bit & 1) << 2 * bit + 1;
        return order;
    }

    /// <summary>Must be called when one of the instances changes. Any thread may call it.</summary>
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
