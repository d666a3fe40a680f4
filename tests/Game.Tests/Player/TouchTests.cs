/*
 * Checks the touch controls and the Spring without a player, by calling their handlers directly.
 * The buttons answer through a static IsPressed, so the state belongs to the class and not to one
 * button, and the order of the calls decides the result.
 */
namespace Game.Tests;

public sealed class TouchTests : FreshGame
{
    /// <summary>
    /// Angles run from the right by way of up. 30 and 60 already count as straight, so the diagonal
    /// between them is narrower than 30 degrees.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(30, 1, 0)]
    [InlineData(45, 1, 1)]
    [InlineData(60, 0, 1)]
    [InlineData(135, -1, 1)]
    [InlineData(180, -1, 0)]
    [InlineData(225, -1, -1)]
    [InlineData(270, 0, -1)]
    [InlineData(315, 1, -1)]
    [InlineData(330, 1, 0)]
    public void The_stick_knows_eight_directions(float angle, float x, float y) => Assert.Equal((x, y), InputJoyStick.Direction(angle));

    [Fact]
    public void A_tap_counts_once_and_postures_exclude_each_other()
    {
        var canvas = new SceneObject("canvas");
        canvas.Add<InputNextWeapon>().OnPointerDown(null!);
        // Reading uses the tap up: the left read gets it and the right one finds nothing.
        Assert.Equal((true, false), (InputNextWeapon.IsPressed, InputNextWeapon.IsPressed));

        var (squat, creep, prone) = (canvas.Add<InputSquat>(), canvas.Add<InputCreep>(), canvas.Add<InputProne>());
        creep.OnPointerDown(null!);
        squat.OnPointerDown(null!);
        Assert.Equal((true, false), (InputSquat.IsPressed, InputCreep.IsPressed));
        prone.OnPointerDown(null!);
        // Squat has cleared creep, but prone leaves squat pressed.
        Assert.Equal((true, true), (InputSquat.IsPressed, InputProne.IsPressed));
    }

    [Fact]
    public void The_last_fire_button_decides()
    {
        var (left, right) = (new SceneObject("left").Add<InputFire>(), new SceneObject("right").Add<InputFire>());
        left.OnPointerDown(null!);
        right.OnPointerDown(null!);
        // The right button went down last, so letting go of the left one changes nothing.
        left.OnPointerUp(null!);
        Assert.True(InputFire.IsPressed);
        right.OnPointerUp(null!);
        Assert.False(InputFire.IsPressed);
    }

    [Fact]
    public void A_spring_keeps_its_velocity_at_the_edge_of_its_box()
    {
        var spring = new Spring(20, 0, 0.1f, 4);
        spring.AddVelocity(new Vector3(5, 0, 0));
        Loop.Frame(1 / 60.0);
        spring.Update();
        Loop.Frame(1 / 60.0);
        spring.Update();
        // At 5 a second it gets about 0.08 far in the first frame and would pass 0.1 in the
        // second, where the box holds it.
        Assert.Equal(0.1f, spring.position.X);
        Assert.True(spring.velocity.X > 4);
        // With 0 as the last argument the velocity must not move it at all.
        var dead = new Spring(20, 1, 1, 0);
        dead.AddVelocity(Vector3.One);
        dead.Update();
        Assert.Equal(Vector3.Zero, dead.position);
    }
}
