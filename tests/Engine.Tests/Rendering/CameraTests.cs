/*
 * Checks how a camera converts between world, viewport and screen, and which camera counts as the
 * main one. The window is only pretended, 1000 by 500, so the aspect is 2, and the constructor
 * turns one tagged camera before each test. Dispose resets the engine's static state, because
 * scene objects and window outlive a single test.
 */
namespace Engine.Tests;

public sealed class CameraTests : IDisposable
{
    private readonly Camera camera = new SceneObject("camera") { Tag = "MainCamera" }.Add<Camera>();

    public CameraTests()
    {
        Window.Pretend(1000, 500);
        camera.Transform.Position = new Vector3(10, 2, -5);
        camera.Transform.Angles = new Vector3(0, 90, 0);    // looks along +x, so its right is -z
    }

    public void Dispose() => Statics.ResetAll();

    /// <summary>
    /// The field of view is 60 degrees unless set, so 10 m ahead the picture is 2 * 10 * tan 30 =
    /// 11.547 m high and 23.094 m wide. A metre up adds 1 / 11.547 = 0.0866 to the middle, a metre
    /// right 1 / 23.094 = 0.0433.
    /// </summary>
    [Theory]
    [InlineData(30, 2, -5, 0.5f, 0.5f, 20)]        // straight ahead
    [InlineData(20, 2, -6, 0.54330f, 0.5f, 10)]    // a metre to the right
    [InlineData(20, 3, -5, 0.5f, 0.58660f, 10)]    // a metre up
    public void Places_of_the_world_are_found_in_the_picture(float x, float y, float z, float right, float up, float ahead)
    {
        var point = camera.WorldToViewport(new Vector3(x, y, z));
        Assert.Equal(right, point.X, 1e-4);
        Assert.Equal(up, point.Y, 1e-4);
        Assert.Equal(ahead, point.Z, 1e-3);
        Assert.Equal(new Vector3(x, y, z), camera.ScreenToWorld(camera.WorldToScreen(new Vector3(x, y, z))), (a, b) => Vector3.Distance(a, b) < 0.01f);
    }

    [Fact]
    public void Words_in_the_world_turn_to_whoever_looks_at_the_screen()
    {
        var text = new SceneObject("text").Add<WorldText>();
        var eyes = new SceneObject("eyes").Add<Camera>();
        eyes.Transform.Angles = new Vector3(10, 200, 0);
        // With the first camera off, only these eyes are left to look, though they lack the tag.
        camera.Enabled = false;
        Loop.Frame(1 / 60.0);
        Assert.Equal(eyes.Transform.Forward, text.Transform.Children[0].Forward, (a, b) => Vector3.Distance(a, b) < 0.001f);
    }

    [Fact]
    public void What_lies_behind_has_a_negative_distance() => Assert.True(camera.WorldToScreen(new Vector3(0, 2, -5)).Z < 0);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_ray_through_a_pixel_meets_what_is_seen_there(bool isOrthographic)
    {
        camera.IsOrthographic = isOrthographic;
        camera.Viewport = new Rect(0.5f, 0, 0.5f, 0.5f);
        var target = new Vector3(17, 3.5f, -6);
        var pixel = camera.WorldToScreen(target);
        var ray = camera.ScreenToRay(new Vector2(pixel.X, pixel.Y));
        // The dot product is the way along the ray to its point nearest the target, which needs a
        // direction of length 1.
        Assert.True(Vector3.Distance(ray.At(Vector3.Dot(target - ray.Origin, ray.Direction)), target) < 0.01f);
    }

    [Fact]
    public void A_projection_of_ones_own_holds_until_it_is_given_back()
    {
        var usual = camera.Projection;
        camera.Projection = Matrix4x4.CreateScale(0.5f) * usual;
        // This must not show while the camera has a matrix of its own.
        camera.FieldOfView = 20;
        Assert.Equal(Matrix4x4.CreateScale(0.5f) * usual, camera.Projection);
        camera.ResetProjection();
        camera.FieldOfView = 60;
        Assert.Equal(usual, camera.Projection);
    }

    [Fact]
    public void The_main_camera_is_the_first_that_is_switched_on()
    {
        // Made later, yet it comes first by its lower depth.
        var other = new SceneObject("other") { Tag = "MainCamera" }.Add(new Camera { Depth = -1 });
        Assert.Same(other, Camera.Main);
        other.Enabled = false;
        Assert.Same(camera, Camera.Main);
        camera.Object.SetActive(false);
        Assert.Null(Camera.Main);
    }
}
