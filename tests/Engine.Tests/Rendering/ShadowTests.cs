/*
 * Checks the shadow pictures in two ways: by arithmetic on the matrices of the cascades, and by
 * the brightness of pictures that were really drawn. The first test follows one fixed spot through
 * the cascades while the camera moves. The second measures the same two places before and after
 * something tall is put behind the camera.
 */
using System.Runtime.InteropServices;

namespace Engine.Tests;

public sealed class ShadowTests : PictureTest
{
    /// <summary>An edge of a shadow stays on the same pixels of the shadow picture while the camera moves and turns; otherwise it would crawl.</summary>
    [Fact]
    public void Shadows_move_by_whole_pixels_only()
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
            // The steps are odd fractions, so the camera itself does not land on whole shadow
            // pixels.
            Eye.Transform.Position += new Vector3(0.137f, 0.02f, 0.211f);
            Eye.Transform.Angles += new Vector3(0.3f, 1.7f, 0);
            Place();
            for (var cascade = 0; cascade < cascades.Count; cascade++)
            {
                // The spot stands still, so whatever it moves on the shadow picture comes from the
                // cascade; that must be a whole number of pixels, give or take float rounding.
                var moved = PixelOf(cascades.Views[cascade]) - before[cascade];
                Assert.Equal(MathF.Round(moved.X), moved.X, 0.06);
                Assert.Equal(MathF.Round(moved.Y), moved.Y, 0.06);
            }
        }

        void Place() => cascades.Place(Eye, new View(Eye.CullingMatrix, Eye.Transform.Position, uint.MaxValue, 0), sun, ref constants);
        // The picture spans -1 to 1, which is 2 wide, so half the coordinate times the size gives
        // pixels: at a size of 1024, 0.25 is 128 pixels. The missing offset cancels out in the
        // difference.
        Vector2 PixelOf(View view) => Vector3.Transform(spot, view.ViewProjection) is var at ? new Vector2(at.X, at.Y) / 2 * Quality.ShadowSize : default;
    }

    /// <summary>Most of what shades a place lies outside the picture; only what matters there is drawn into the shadow pictures.</summary>
    [Theory]
    [InlineData("tower")]
    [InlineData("cliff")]
    public void What_stands_behind_the_camera_throws_its_shadow_into_the_picture(string what)
    {
        Quality.Level = 1;
        AddSun(pitch: 35);
        var data = new TerrainData(129) { Size = new Vector3(128, 50, 128) };
        new SceneObject("ground").Add(new Terrain { Data = data });
        Eye.Transform.Position = new Vector3(64, 6, 40);
        Eye.Transform.Angles = new Vector3(10, 0, 0);
        var (near, far) = Places();
        // Without this, a picture that was dark from the start would make the comparison below
        // meaningless.
        Assert.True(near > 0.3f && far > 0.3f, $"in the sun: {near}, {far}");
        if (what == "cliff")
            data.SetHeights(0, 0, Cliff());
        // The centres lie 4 apart, from 2 up to 46, and each stone is 4.1 high, so they overlap by
        // 0.1 and let no light through between them.
        for (var stone = 0; stone < 12 && what == "tower"; stone++)
            AddBox(new Vector3(64, 2 + stone * 4, 20), new Vector3(10, 4.1f, 1), "#ffffff");
        var (nearShade, farShade) = Places();
        Assert.True(nearShade < near * 0.6f && farShade < far * 0.6f, $"in the sun: {near}, {far}; in the shade: {nearShade}, {farShade}");

        // Some 12 and 40 metres away, so that both shadow pictures count.
        (float, float) Places() => Look() is var at ? (Light(at(0.5f, 0.25f)), Light(at(0.5f, 0.52f))) : default;

        static float[,] Cliff()
        {
            var heights = new float[30, 129];
            // A two-dimensional array lies in memory as one block, so a single span from its first
            // element covers all 30 rows.
            MemoryMarshal.CreateSpan(ref heights[0, 0], heights.Length).Fill(0.8f);
            return heights;
        }
    }
}
