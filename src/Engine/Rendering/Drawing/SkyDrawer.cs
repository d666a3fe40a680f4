namespace Engine;

/// <summary>Draws the sky wherever nothing solid covers it.</summary>
internal static class SkyDrawer
{
    private static readonly Vector4[] corners = new Vector4[3];

    public static void Draw(Camera camera)
    {
        // The direction to the middle of the picture, and how far it is from there to the right and to the upper edge.
        var middle = camera.ViewportToRay(new Vector2(0.5f, 0.5f)).Direction;
        middle /= Vector3.Dot(middle, camera.Transform.Forward);
        corners[0] = new Vector4(middle, 0);
        corners[1] = new Vector4(Edge(new Vector2(1, 0.5f)), 0);
        corners[2] = new Vector4(Edge(new Vector2(0.5f, 1)), 0);
        var shader = ShaderProgram.Get("sky").Use();
        shader.Set("corners", corners);
        Painter.DrawTriangle();

        Vector3 Edge(Vector2 point)
        {
            var way = camera.ViewportToRay(point).Direction;
            return way / Vector3.Dot(way, camera.Transform.Forward) - middle;
        }
    }
}
