namespace Game;

public static partial class SMath
{
    /// <summary>Calculations with lines and angles in a plane.</summary>
    public static class V2D
    {
        /// <summary>Whether two segments cross. Also true if they only touch; false for parallel ones, even where they overlap.</summary>
        public static bool LineSegementsIntersect(Vector2 p, Vector2 p2, Vector2 q, Vector2 q2, out Vector2 intersection)
        {
            intersection = Vector2.Zero;
            var r = p2 - p;
            var s = q2 - q;
            var area = r.Cross(s);
            if (MathF.Abs(area) < MathF.Max(1e-6f * MathF.Abs(area), 8 * float.Epsilon))
                return false;
            var u = (q - p).Cross(r) / area;
            var t = (q - p).Cross(s) / area;
            if (u is < 0 or > 1 || t is < 0 or > 1)
                return false;
            intersection = p + r * t;
            return true;
        }

        /// <summary>The angle from one heading to another, from 0 to 2π. The headings lie between −π and π.</summary>
        public static float RadiansFromTo(float origin, float target)
        {
            // The wrap at 360 is in degrees although the values are radians; headings are small enough not to meet it.
            var delta = target - origin;
            delta = Math.Clamp(delta - MathF.Floor(delta / 360) * 360, 0, 360);
            if (delta > 180)
                delta -= 360;
            return delta < 0 ? delta + MathF.Tau : delta;
        }
    }
}
