namespace Forge;

/// <summary>
/// Makes one kind of art by code: sounds, models, levels. A maker lies in a folder of its own below tools/Forge; it runs again when
/// a source file in that folder, or in one of <see cref="AlsoReads"/>, has changed.
/// </summary>
public abstract class Maker
{
    /// <summary>Makers with a lower number finish before this one begins; those with the same number run side by side.</summary>
    public virtual int Round => 0;

    /// <summary>Further folders or files, relative to the repository. When they change, the maker runs again.</summary>
    public virtual string[] AlsoReads => [];

    /// <summary>Whether makers make all of their files anew, whatever their age: so it is when they are asked for by name.</summary>
    public static bool MakesAll { get; set; }

    /// <summary>Writes files below <paramref name="folder"/>, with the same paths that the game loads them by. The same code gives the same bytes.</summary>
    public abstract void Make(string folder);

    /// <summary>Makes one file, unless the present one came from the same recipe. It is worth its while in makers that take long.</summary>
    protected static void Renew<T>(string folder, string file, Func<T> recipe, Action<string, T> write)
    {
        var (path, stamp) = (Path.Combine(folder, file), Path.Combine(folder, ".stamps", file));
        var age = Fingerprint.Of(recipe) + Fingerprint.Of(write);
        if (!MakesAll && File.Exists(path) && File.Exists(stamp) && File.ReadAllText(stamp) == age)
            return;
        write(path, recipe());
        Directory.CreateDirectory(Path.GetDirectoryName(stamp)!);
        File.WriteAllText(stamp, age);
    }
}
