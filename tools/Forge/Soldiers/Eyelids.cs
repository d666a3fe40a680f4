using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Soldiers;

/// <summary>Eyes that can be narrowed and closed: the blend shapes "squint" and "closed", in this order.</summary>
public static class Eyelids
{
    /// <summary>Place of the left eye on the finest head, see <see cref="Body"/>.</summary>
    public static readonly Vector3 Eye = new(0.041f, Skeleton.HipHeight + 0.684f, 0.120f);

    public static Solid Build(Swatch skin)
    {
        var eyes = new Solid(
            Box(0.046f, 0.026f, 0.012f, Palette.White, 0.004f).Move(Eye).WithMirror(),
            Box(0.018f, 0.022f, 0.008f, Palette.LeatherDark, 0.003f).Move(Eye + new Vector3(-0.002f, 0, 0.006f)).WithMirror());
        var above = Lid(skin, 0.016f, Eye.Y + 0.015f);
        var below = Lid(skin, 0.012f, Eye.Y - 0.015f);
        // Only the lids are stretched towards each other; the eyes behind them stay.
        eyes.AddShape().AddShape();
        above.AddShape(corner => Stretch(corner, Eye.Y + 0.015f, 0.010f)).AddShape(corner => Stretch(corner, Eye.Y + 0.015f, 0.026f));
        below.AddShape(corner => Stretch(corner, Eye.Y - 0.015f, -0.007f)).AddShape(corner => Stretch(corner, Eye.Y - 0.015f, -0.006f));
        return new Solid(eyes, above, below).On(Bone.Head);
    }

    private static Solid Lid(Swatch skin, float height, float y) => Box(0.052f, height, 0.014f, skin, 0.002f)
        .Move(Eye.X, y + MathF.Sign(y - Eye.Y) * height / 2, Eye.Z + 0.007f).WithMirror();

    /// <summary>Moves the corners of a lid that lie on its edge towards the eye.</summary>
    private static Vector3 Stretch(Vector3 corner, float edge, float way) => MathF.Abs(corner.Y - edge) < 0.004f ? corner - new Vector3(0, way, 0) : corner;
}
