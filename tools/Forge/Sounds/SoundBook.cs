namespace Forge.Sounds;

/// <summary>The recipes of all sounds. Each recipe has dice of its own, so that a new one leaves the others as they are.</summary>
public sealed class SoundBook
{
    private readonly List<Recipe> recipes = [];

    public IReadOnlyList<Recipe> Recipes => recipes;

    public void Add(string name, float loudness, Func<Dice, Track> make) => recipes.Add(new Recipe(name, loudness, make));

    /// <summary>Adds several versions of a sound, which all differ a little: NAME-1, NAME-2 …</summary>
    public void Add(string name, int variants, float loudness, Func<Dice, Track> make)
    {
        for (var i = 1; i <= variants; i++)
            Add($"{name}-{i}", loudness, make);
    }

    /// <summary>How one sound file is made.</summary>
    /// <param name="Name">Path of the file below sounds/. Names of loops end in "-loop".</param>
    public sealed record Recipe(string Name, float Loudness, Func<Dice, Track> Make)
    {
        public Track Play()
        {
            var sound = Make(new Dice(Maths.HashOf(Name)));
            if (sound.IsRound != Name.EndsWith("-loop", StringComparison.Ordinal))
                throw new InvalidOperationException($"{Name}: loops, and only they, are called so");
            return Sounds.Loudness.Level(sound.IsRound ? sound.High(25) : sound.High(25).Trim(), Loudness);
        }
    }
}
