namespace Forge;

/// <summary>
/// Makes one kind of art by code: sounds, models, levels. A maker lies in a folder of its own below tools/Forge; it runs again when
/// a source file in that folder, or in one of <see cref="AlsoReads"/>, has changed.
/// </summary>
public abstract class Maker
{
    /// <summary>Makers with a lower number are finished before this one begins; equals run side by side.</summary>
    public virtual int Round => 0;

    /// <summary>Further folders or files, relative to the repository, whose change makes the results old.</summary>
    public virtual string[] AlsoReads => [];

    /// <summary>Writes files below <paramref name="folder"/>, with the same paths that the game loads them by. The same code gives the same bytes.</summary>
    public abstract void Make(string folder);
}
