namespace Game;

/// <summary>
/// Makes names for things that players create. They differ from all others, even from those of an earlier run with the same seed.
/// </summary>
internal static class UniqueId
{
#pragma warning disable RS0030 // a run with the same seed must not make the same names again
    public static string New() => Guid.NewGuid().ToString();
#pragma warning restore RS0030
}
