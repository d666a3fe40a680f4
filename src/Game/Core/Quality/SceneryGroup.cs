namespace Game;

/// <summary>
/// A group of scenery that is switched off as a whole at a lower graphics quality. It takes in all things of the level whose names are in its
/// list.
/// </summary>
public sealed class SceneryGroup : Component
{
    public string[] things = [];
}
