using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Draws all water, with one draw call for each surface.</summary>
internal sealed class WaterDrawer : Drawer
{
    /// <summary>
    /// How many times farther than the camera can see an endless sea reaches, so that it ends at the horizon even when seen from a plane.
    /// </summary>
    private const float horizon = 20;
    private const int strips = 16;

    public override void DrawClear(Picture picture)
    {
        foreach (var water in WaterSurface.Active)
        {
            if ((picture.View.Layers & 1u << water.Object.Layer) == 0)
                continue;
            var place = water.Transform.ToWorld;
            var middle = place.Translation;
            var right = new Vector3(place.M11, place.M12, place.M13) * water.Size.X;
            var ahead = new Vector3(place.M31, place.M32, place.M33) * water.Size.Y;
            if (water.Size == Vector2.Zero)
            {
                var side = picture.Camera.Far * horizon;
                (middle, right, ahead) = (picture.View.Eye with { Y = middle.Y }, new Vector3(side, 0, 0), new Vector3(0, 0, side));
            }
            var shader = ShaderProgram.Get("water", Quality.SoftShadows ? "SOFT" : "").Use();
            shader.Set(water.Look);
            shader.Set("middle", new Vector4(middle, 0));
            shader.Set("strips", new Vector4(strips));
            shader.Set("right", new Vector4(right, 0));
            shader.Set("forth", new Vector4(ahead, 0));
            Card.SetBlending(BlendMode.None);
            Card.Gl.Enable(EnableCap.DepthClamp);
            Painter.DrawStrip(2 * (strips + 1), strips);
            Card.Gl.Disable(EnableCap.DepthClamp);
        }
    }
}
