namespace Game;

/// <summary>Writes into the log which objects run into this one, a wall.</summary>
[ForAuthors("Trials")]
public sealed class WallContorl : Component, ICollisionListener
{
    public void OnCollisionStarted(in Collision collision) => Log.Info(collision.Other.Name);
}
