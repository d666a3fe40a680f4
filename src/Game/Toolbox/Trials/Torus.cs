namespace Game;

/// <summary>A ring that jumps onto the peg that it touches, and back to where it began when it falls to the floor.</summary>
[ForAuthors("Trials")]
public sealed class Torus : Component, ICollisionListener
{
    public const string CONTROLLER_TAG = "Torus controller", FLOOR_TAG = "Floor";

    [State] public Rigidbody? _controller;
    [State] public Collider[] _colliders = [];
    [State] public Vector3 _startPos;

    protected override void OnStarted()
    {
        _controller = Scenes.FindObjectsWithTag(CONTROLLER_TAG).FirstOrDefault() is { IsAlive: true } holder ? holder.Get<Rigidbody>() : null;
        _colliders = [.. Object.GetAllInChildren<Collider>()];
        _startPos = Transform.Position;
    }

    public void OnCollisionStarted(in Collision collision)
    {
        if (Get<AudioSource>() is { IsAlive: true } sound)
            sound.Play();
        MoveTo(collision.Other.Object.Tag == FLOOR_TAG ? _startPos : collision.Other.Transform.Position);
    }

    /// <summary>Moves the ring to a place, together with the object that controls it and the camera. Nothing can push the ring on its way.</summary>
    private void MoveTo(Vector3 place)
    {
        if (!_controller)
            return;
        var wasKinematic = _controller.IsKinematic;
        SetSolid(false);
        _controller.IsKinematic = true;
        Transform.Position = place;
        var way = place - _controller.Transform.Position;
        _controller.Transform.Position = place;
        if (GameManager.GetMainCamera() is { IsAlive: true } camera)
            camera.Transform.Position += way;
        _controller.IsKinematic = wasKinematic;
        SetSolid(true);
    }

    private void SetSolid(bool isSolid)
    {
        foreach (var collider in _colliders)
            collider.IsTrigger = !isSolid;
    }
}
