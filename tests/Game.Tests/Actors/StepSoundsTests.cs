/*
 * Checks which step sound belongs to a surface, for models and for ground textures. The first test
 * walks a soldier over a slab that bears a model and collects the kinds of clips that AudioOutput
 * reports; the second asks Impacts directly, with no soldier.
 */
namespace Game.Tests;

/// <summary>Boots sound like what they tread on.</summary>
public sealed class StepSoundsTests : Yard
{
    [Theory]
    [InlineData("pier", Actor.Stance.Stand, "wood")]
    [InlineData("tower", Actor.Stance.Stand, "wood")]
    [InlineData("control-tower", Actor.Stance.Stand, "stone")]
    [InlineData("container", Actor.Stance.Stand, "metal")]
    [InlineData("container", Actor.Stance.Prone, "grass")]      // he drags his clothes over everything alike
    public void Built_things_have_their_own(string model, Actor.Stance stance, string steps)
    {
        // The slab's top is at 0.1, the height at which he spawns, and it covers his whole way to
        // z = 20.
        Block(new Vector3(0, 0.05f, 10), new Vector3(40, 0.1f, 40)).Add(new ModelRenderer { Model = Content.Load<Model>("models/" + model) });
        var heard = new HashSet<string>();
        // The kind is what stands before the first hyphen, so "wood-1" counts as wood; a name
        // without one would throw here.
        AudioOutput.Began += (_, clip) => heard.Add(clip.Name[..clip.Name.IndexOf('-')]);
        var soldier = Soldier(height: 0.1f);
        Mind(soldier).heldStance = stance;
        Mind(soldier).GotoDirect(new Vector3(0, 0, 20));
        Play(5, 60);
        Assert.Equal([steps], heard);
    }

    [Theory]
    [InlineData("meadow", "grass")]
    [InlineData("dune", "sand")]
    [InlineData("gravel", "dirt")]
    [InlineData("sandstone", "stone")]
    public void So_have_the_grounds(string picture, string steps) =>
        Assert.Equal("sounds/steps/" + steps, Impacts.instance!.SurfaceOf($"textures/ground/{picture}.png").steps);
}
