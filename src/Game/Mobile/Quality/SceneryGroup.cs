namespace Game;

/// <summary>Part of a level's scenery that goes as a whole where the machine is weak: all that has been placed under one of these names.</summary>
public sealed class SceneryGroup : Component
{
    public string[] things = [];
}
