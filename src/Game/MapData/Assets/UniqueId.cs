namespace Game;

/// <summary>Names for things that players make. They must differ from all others, also from those of the last run with the same seed.</summary>
internal static class UniqueId
{
#pragma warning disable RS0030 // a repeated run may not repeat the names
    public static string New() => Guid.NewGuid().ToString();
#pragma warning restore RS0030
}
