namespace Game;

/// <summary>Works out how steep the ground is for somebody who walks on it.</summary>
public sealed partial class FirstPersonController
{
    private const float STRIDE = 1.2f, LOOK_UP = 2, LOOK_DOWN = 4;

    /// <summary>
    /// The normal of the ground below the feet. The edge of a stair looks steep to the capsule's round end, so the surface behind the edge
    /// decides.
    /// </summary>
    private Vector3 SlopeAt(in RayHit ground)
    {
        var downhill = ground.Normal.ToGround().Normalized();
        var behind = ground.Point - downhill * 0.03f + new Vector3(0, 0.1f, 0);
        var normal = Physics.Raycast(behind, -Vector3.UnitY, out var surface, 0.2f, HIT_LAYER_MASK) && surface.Normal.Y > ground.Normal.Y ? surface.Normal : ground.Normal;
        return normal.Y < slidingDot && ground.Collider is TerrainCollider ? LieOfTheLand(ground.Point, downhill, normal) : normal;
    }

    /// <summary>The average slope between one stride uphill and one downhill, so that nobody slides off each hump of a rough hillside.</summary>
    private static Vector3 LieOfTheLand(Vector3 place, Vector3 downhill, Vector3 hump)
    {
        if (!Below(place - downhill * STRIDE, out var above) || !Below(place + downhill * STRIDE, out var below))
            return hump;
        var slope = (downhill * (above - below) + Vector3.UnitY * 2 * STRIDE).Normalized();
        return slope.Y > hump.Y ? slope : hump;

        static bool Below(Vector3 point, out float height)
        {
            var isThere = Physics.Raycast(point + LOOK_UP * Vector3.UnitY, -Vector3.UnitY, out var ground, LOOK_DOWN, HIT_LAYER_MASK);
            height = ground.Point.Y;
            return isThere;
        }
    }
}
