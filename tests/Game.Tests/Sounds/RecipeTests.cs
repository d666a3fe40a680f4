using Forge;
using Forge.Sounds;

namespace Game.Tests;

public sealed class RecipeTests
{
    /// <summary>Else the tool would keep old sounds, or make all of them for a change of one.</summary>
    [Fact]
    public void Each_sound_is_known_by_what_makes_it()
    {
        var recipes = SoundMaker.Book().Recipes;
        var known = recipes.Select(recipe => Fingerprint.Of(recipe.Play)).ToList();
        Assert.Equal(recipes.Count, known.Distinct().Count());
        recipes[0].Play();
        Assert.Equal(known, SoundMaker.Book().Recipes.Select(recipe => Fingerprint.Of(recipe.Play)));
        Assert.NotEqual(Fingerprint.Of(Tone(440)), Fingerprint.Of(Tone(441)));

        static Func<Track> Tone(float hertz) => () => Track.Tone(1, _ => hertz);
    }
}
