namespace Engine.Tests;

/// <summary>A component that needs another object, and a camera on its own object.</summary>
public sealed class Needy : Component
{
    public Transform target = null!;
    [State] public int Frames { get; private set; }

    protected internal override void OnFrame()
    {
        Need<Camera>().Far = target.Position.Length();
        Frames++;
    }
}

/// <summary>What a template leaves out is named once; the component rests, and all others go on.</summary>
public sealed class MissingPartTests : ContentFixture
{
    [Theory]
    [InlineData("<Camera/><Needy/>", "target")]
    [InlineData("<Needy target='Lamp'/>", "Camera beside it")]
    [InlineData("<Camera/><Needy target='Lamp'/>", null)]
    public void One_line_says_what_is_missing(string components, string? missing)
    {
        var lamp = Read($"<object name='Lamp'>{components}<Probe/></object>").Make();
        for (var frame = 0; frame < 5; frame++)
            Loop.Frame(1 / 60.0);
        var needy = lamp.Get<Needy>()!;
        Assert.Equal(missing is null ? [] : [$"{needy} cannot work without {missing}"], Errors);
        Assert.Equal((missing is null, missing is null ? 5 : 0), (needy.Enabled, needy.Frames));
        Assert.Contains("started", lamp.Get<Probe>()!.Life);
    }
}
