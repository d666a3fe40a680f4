namespace Game;

/// <summary>Something that changes the rules of a match when the player has switched it on.</summary>
public sealed class MutatorEntry
{
    /// <summary>What the menu shows of the mutator. Saved configurations find it again by its name.</summary>
    public string name = "New Mutator", description = "";
    /// <summary>The picture behind the mutator's name in the menu.</summary>
    public Texture? menuImage;
    /// <summary>A template that is put into each match while the mutator is on.</summary>
    public SceneObject? mutatorPrefab;
    public MutatorConfiguration configuration = new();
    /// <summary>The mod that brought the mutator; null for the game's own.</summary>
    [State] public ModInformation? sourceMod;
    public bool isEnabled;

    public override string ToString() => "Mutator: " + name;
}
