namespace Game;

/// <summary>The identifier of something in the game's content. Map files name it by this, so that they still find it when its path changes.</summary>
public readonly record struct AssetId(string? guid)
{
    public static readonly AssetId empty;

    public bool HasValue => this != empty;

    public override string ToString() => guid ?? "";
}
