namespace Game;

/// <summary>Something that changes the rules of a match when the player has switched it on.</summary>
public sealed class MutatorEntry
{
    /// <summary>Saved configurations find it again by this name.</summary>
    public string name = "New Mutator", description = "";
    /// <summary>Shown behind its name in the menu.</summary>
    public Texture? menuImage;
    /// <summary>Comes into each match while the mutator is on.</summary>
    public SceneObject? mutatorPrefab;
    public MutatorConfiguration configuration = new();
    /// <summary>None for the game's own.</summary>
    [State] public ModInformation? sourceMod;
    public bool isEnabled;

    public override string ToString() => "Mutator: " + name;
}
