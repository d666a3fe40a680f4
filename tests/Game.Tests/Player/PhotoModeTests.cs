/*
 * Checks that a hundred notches of the wheel push neither zoom nor speed in photo mode so far that
 * the camera stops answering.
 */
namespace Game.Tests;

public sealed class PhotoModeTests : PlayerCourse
{
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void However_far_the_wheel_has_zoomed_the_first_notch_back_is_seen(int notch)
    {
        Spawn();
        Mind.TogglePhotoMode();
        Play(0.1f);
        // With Control held the wheel zooms; without it, as in the test below, it changes the
        // speed.
        Input.Push(InputEvent.Down(KeyCode.LeftControl));
        for (var i = 0; i < 100; i++)
            Turn(notch);
        var before = Zoom();
        Turn(-notch);
        Assert.Equal(-notch, MathF.Sign(Zoom() - before));

        // This entry of the projection grows as the view narrows, so its change has the sign of
        // the notch.
        static float Zoom() => SpectatorCamera.instance!.Get<Camera>()!.Projection.M22;
    }

    [Theory]
    [InlineData(1, 500, 2000)]
    [InlineData(-1, 0.5f, 2)]
    public void However_far_the_wheel_has_changed_the_speed_the_camera_still_flies(int notch, float least, float most)
    {
        Spawn();
        Mind.TogglePhotoMode();
        for (var i = 0; i < 100; i++)
            Turn(notch);
        var before = SpectatorCamera.instance!.Transform.Position;
        Press(KestinInput.KeyBinds.Vertical);
        Play(1);
        Assert.InRange(Vector3.Distance(SpectatorCamera.instance.Transform.Position, before), least, most);
    }

    /// <summary>
    /// Plays a frame for each notch, so the notches are not merged into one.
    /// </summary>
    private static void Turn(int notches)
    {
        Input.Push(InputEvent.Wheel(new Vector2(0, notches)));
        Play(1 / 60f);
    }
}
