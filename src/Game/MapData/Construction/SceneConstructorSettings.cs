namespace Game;

/// <summary>Tells the next scene how its level is built.</summary>
public sealed class SceneConstructorSettings : HandOver
{
    public ISceneConstructor? sceneConstructor;
    /// <summary>Name of the scene that becomes the active one before anything is built; may be empty.</summary>
    public string sceneToActivate = "";
}
