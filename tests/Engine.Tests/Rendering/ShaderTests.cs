/*
 * Asks the graphics card for each picture shader, plain and with its features one at a time, and
 * checks what a material knows of its shader without a card. The shader names come from the
 * assembly's embedded resources and the feature names from the preprocessor lines of each source,
 * so a new shader or switch is covered without a change here.
 */
using System.Text.RegularExpressions;

namespace Engine.Tests;

public sealed partial class ShaderTests : PictureTest
{
    public static TheoryData<string> Names => [.. typeof(Camera).Assembly.GetManifestResourceNames()
        .Where(name => name.EndsWith(".glsl", StringComparison.Ordinal)).Select(name => name[..^5]).Where(name => ShaderSource.Find(name)!.Stage(true, "").Contains("out vec4 result"))];

    /// <summary>Drivers only complain when a shader is first used, which may be hours into a game.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void Each_shader_is_accepted_with_each_of_its_features(string name)
    {
        Assert.True(Card.IsThere());
        // Features are tried singly, not in combination; the empty one put in front is the plain
        // shader.
        var features = Feature().Matches(ShaderSource.Find(name)!.Stage(true, "")).Select(match => match.Groups[1].Value).Where(feature => feature != "VERTEX").Distinct();
        foreach (var feature in features.Prepend(""))
            Assert.NotNull(ShaderProgram.Get(name, feature));
    }

    [Fact]
    public void A_material_knows_the_values_of_its_shader_without_any_card()
    {
        var material = new Material("lit");
        Assert.True(material.Has("_EmissionColor"));
        Assert.False(material.Has("_TintColor"));
        Assert.Equal(0.5f, material.GetFloat("_Cutoff"));
        var copy = new Material(material) { Color = Color.Black };
        Assert.Equal(Color.White, material.Color);
        Assert.Equal(Color.Black, copy.Color);
    }

    /// <summary>
    /// Takes the first name after #ifdef, #ifndef, #if defined( or #if !defined(; from "#if
    /// defined(A) &amp;&amp; defined(B)" it gets A only.
    /// </summary>
    [GeneratedRegex(@"#if(?:n?def| !?defined\() ?(\w+)")]
    private static partial Regex Feature();
}
