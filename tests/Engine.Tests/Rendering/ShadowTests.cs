namespace Engine.Tests.Rendering;

public sealed class ShadowTests : PictureTest
{
    /// <summary>An edge of a shadow stays on the same pixels of the shadow picture while the camera moves and turns; otherwise it would crawl.</summary>
    [Fact]
    public void ShadowsMoveByWholePixelsOnly()
    {
        Quality.Level = 2;
        var sun = AddSun(pitch: 37, yaw: 21);
        var cascades = new ShadowCascades();
        var constants = new FrameConstants();
        Vector3 spot = new(3, 1, 9);
        Place();
        var before = cascades.Views.Select(PixelOf).ToArray();
        for (var i = 0; i < 20; i++)
        {
            Eye.Transform.Position += new Vector3(0.137f, 0.02f, 0.211f);
            Eye.Transform.Angles += new Vector3(0.3f, 1.7f, 0);
            Place();
            for (var cascade = 0; cascade < cascades.Count; cascade++)
            {
                var moved = PixelOf(cascades.Views[cascade]) - before[cascade];
                Assert.Equal(MathF.Round(moved.X), moved.X, 0.06);
                Assert.Equal(MathF.Round(moved.Y), moved.Y, 0.06);
            }
        }

        void Place() => cascades.Place(Eye, new View(Eye.CullingMatrix, Eye.Transform.Position, uint.MaxValue, 0), sun, ref constants);
        Vector2 PixelOf(View view) => Vector3.Transform(spot, view.ViewProjection) is var at ? new Vector2(at.X, at.Y) / 2 * Quality.ShadowSize : default;
    }
}
