/*
 * Gathers the recipes of each group into one book, then hands them to Renew in parallel, each with
 * a WAV path under sounds/ made from the recipe's name.
 */
namespace Forge.Sounds;

/// <summary>Makes everything that is heard in the game but its music.</summary>
public sealed class SoundMaker : Maker
{
    public static SoundBook Book()
    {
        var book = new SoundBook();
        Shots.Write(book);
        Handling.Write(book);
        Impacts.Write(book);
        Blasts.Write(book);
        Steps.Write(book);
        Voices.Write(book);
        Engines.Write(book);
        Machines.Write(book);
        Nature.Write(book);
        Haunting.Write(book);
        Graves.Write(book);
        Visitors.Write(book);
        Signals.Write(book);
        return book;
    }

    /// <summary>
    /// Recipes may run at the same time, so none may change state that another one uses.
    /// </summary>
    public override void Make(string folder) => Parallel.ForEach(Book().Recipes, recipe =>
        Renew(folder, $"sounds/{recipe.Name}.wav", recipe.Play, static (path, sound) => WaveFile.Write(path, Track.Rate, sound.Samples)));
}
