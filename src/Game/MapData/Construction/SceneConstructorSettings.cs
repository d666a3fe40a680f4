namespace Game;

/// <summary>Carries a constructor from one scene into the next.</summary>
public sealed class SceneConstructorSettings : HandOver
{
    public ISceneConstructor? sceneConstructor;
    /// <summary>Name of the scene that becomes the active one before anything is built; may be empty.</summary>
    public string sceneToActivate = "";
}
