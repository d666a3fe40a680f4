namespace Game;

/// <summary>The name by which map files know a thing of the game's content, even if its path changes.</summary>
public readonly record struct AssetId(string? guid)
{
    public static readonly AssetId empty;

    public bool HasValue => this != empty;

    public override string ToString() => guid ?? "";
}
