namespace Game;

/// <summary>A mutator: a change to the rules of a match that the player can switch on.</summary>
public sealed class MutatorEntry
{
    /// <summary>The mutator's name and description in the menu. Saved configurations refer to it by its name.</summary>
    public string name = "New Mutator", description = "";
    /// <summary>The picture behind the mutator's name in the menu.</summary>
    public Texture? menuImage;
    /// <summary>A template that is added to each match while the mutator is switched on.</summary>
    public SceneObject? mutatorPrefab;
    public MutatorConfiguration configuration = new();
    /// <summary>The mod that the mutator comes from; null for the game's own.</summary>
    [State] public ModInformation? sourceMod;
    public bool isEnabled;

    public override string ToString() => "Mutator: " + name;
}
