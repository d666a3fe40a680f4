namespace Game;

/// <summary>Names something of the game's content in a map file, whatever its path is today.</summary>
public readonly record struct AssetId(string? guid)
{
    public static readonly AssetId empty;

    public bool HasValue => this != empty;

    public override string ToString() => guid ?? "";
}
