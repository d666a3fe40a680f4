namespace Engine;

/// <summary>Draws the canvases that are placed in the world.</summary>
internal sealed class BoardDrawer : Drawer
{
    public override void DrawClear(Picture picture)
    {
        ScreenPainter.DrawInWorld(picture.Camera.ToCamera * picture.Camera.Projection, picture.Camera.CullingMask);
        ShaderProgram.ForgetUse();
    }
}
