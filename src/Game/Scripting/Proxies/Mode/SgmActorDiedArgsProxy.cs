/*
 * Gives a mode's script access to the data of one death; the setters write straight into the
 * SgmActorDiedArgs object.
 */
namespace Game;

/// <summary>Tells a scripted mode who died.</summary>
[Proxy("SgmActorDiedArgs")]
public static class SgmActorDiedArgsProxy
{
    extension(SgmActorDiedArgs self)
    {
        public Actor? actor { get => self.actor; set => self.actor = value; }
        public Vector3 position { get => self.position; set => self.position = value; }
        public bool silentKill { get => self.silentKill; set => self.silentKill = value; }
    }
}
