namespace Game.Tests;

/// <summary>How the game's own vehicles drive: figures that players get used to.</summary>
public sealed class HandlingTests : DrivingGround
{
    /// <summary>Kilometres an hour at full throttle, ahead and backwards.</summary>
    [Theory]
    [InlineData("jeep", 70, 35)]
    public void Top_speed(string template, float ahead, float backwards)
    {
        var (car, driver) = Drive(template);
        driver.steering = new Vector2(0, 1);
        Play(15);
        Assert.Equal(ahead, car.LocalVelocity().Z * 3.6f, 2f);
        driver.steering = new Vector2(0, -1);
        Play(20);
        Assert.Equal(-backwards, car.LocalVelocity().Z * 3.6f, 2f);
        Assert.True(car.Transform.Up.Y > 0.99f);
    }
}
