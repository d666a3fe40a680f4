namespace Game;

/// <summary>For test scenes: tells what runs into the wall.</summary>
public sealed class WallContorl : Component, ICollisionListener
{
    public void OnCollisionStarted(in Collision collision) => Log.Info(collision.Other.Name);
}
