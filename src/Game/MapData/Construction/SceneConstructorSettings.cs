namespace Game;

/// <summary>Carries a constructor from one scene into the next.</summary>
public sealed class SceneConstructorSettings : HandOver
{
    public ISceneConstructor? sceneConstructor;
    /// <summary>Becomes the active scene before anything is built; may be empty.</summary>
    public string sceneToActivate = "";
}
