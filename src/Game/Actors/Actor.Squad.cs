namespace Game;

public partial class Actor
{
    /// <summary>Marker over a bot's head.</summary>
    public SceneObject? Arrow;

    public void OnGotKill(Actor target) { }
    public void OnGotVehicleKill(bool disabled, Vehicle vehicle) { }
    public void OnGotFlagCapture() { }
    public void OnJoinPlayerSquad() { }
    public void OnDroppedFromSquad() { }
    public void EmoteSwing() { }
    public void EmoteHail() { }
    public void EmoteRegroup() { }
    public void EmoteMove() { }
    public void EmoteHalt() { }
    public void SetModelSkin(ActorSkin skin) { }
}
