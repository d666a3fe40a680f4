namespace Game;

/// <summary>
/// Part of a level's scenery that goes as a whole where the machine is weak: all things that were placed under one of the names in its
/// list.
/// </summary>
public sealed class SceneryGroup : Component
{
    public string[] things = [];
}
