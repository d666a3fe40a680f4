namespace Game;

/// <summary>Writes into the log what runs into its wall.</summary>
[ForAuthors("Trials")]
public sealed class WallContorl : Component, ICollisionListener
{
    public void OnCollisionStarted(in Collision collision) => Log.Info(collision.Other.Name);
}
