namespace Engine.Tests;

/// <summary>Looks up the game's colours when it is made, as code does that meets one of its models.</summary>
public sealed class Painted : Component
{
    public static Material? seen;

    public Painted() => seen ??= Material.Named("palette");
}
