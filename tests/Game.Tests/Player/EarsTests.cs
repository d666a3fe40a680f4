namespace Game.Tests;

/// <summary>The player hears from where he sees, also after others have lent him a camera.</summary>
public sealed class EarsTests : PlayerCourse
{
    [Theory]
    [InlineData("given back, then destroyed")]
    [InlineData("destroyed")]
    [InlineData("switched off")]
    public void They_outlive_a_film(string end)
    {
        Spawn();
        var film = new SceneObject("Film").Add<Camera>();
        film.Transform.Position = new Vector3(0, 50, 0);
        Mind.SetOverrideCamera(film);
        Play(0.1f);
        Assert.Equal(film.Transform.Position, AudioListener.Current!.Transform.Position);
        if (end == "given back, then destroyed")
            Mind.CancelOverrideCamera();
        if (end == "switched off")
            film.Object.SetActive(false);
        else
            film.Object.Destroy();
        Play(0.1f);
        Assert.Equal(Mind.fpCamera.Transform.Position, AudioListener.Current!.Transform.Position);
    }
}
