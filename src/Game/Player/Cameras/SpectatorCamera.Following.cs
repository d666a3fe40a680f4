/*
 * Moves the camera along with a target in one of two ways. While fullLock is on, the camera hangs
 * under cameraParent, which Follow puts at the target's place and rotation; otherwise Follow adds
 * only the distance the target has moved since the last frame. OnLateFrame calls ChooseTarget
 * before Follow, so a new target counts in the same frame.
 */
namespace Game;

/// <summary>Lets the spectator's camera follow a vehicle or soldier.</summary>
public sealed partial class SpectatorCamera
{
    private Transform cameraParent = null!;
    private Transform? target;
    private Vector3 lastParentPosition;
    private bool fullLock, hadTarget;

    private void ChooseTarget()
    {
        if (Input.IsPressed(KeyCode.L))
            SwitchLock();
        if (Input.IsPressed(KeyCode.Mouse0) && !Pointers.HasCaughtPress && Physics.Raycast(Transform.Position, Transform.Forward, out var hit) && !hit.Collider.Object.IsStatic)
        {
            target = hit.Collider.Transform;
            lastParentPosition = target.Position;
            if (fullLock)
                Lock(target);
        }
        if (Input.IsPressed(KeyCode.Mouse1))
            target = null;
    }

    private void Follow()
    {
        // A target that was destroyed, or dropped with the right button, is noticed here because
        // hadTarget still holds the last frame's state.
        if (hadTarget && !target && fullLock)
            Unlock();
        if (!target)
            target = null;      // a new vehicle may be made of a destroyed one's objects, and would pull the camera to its place
        if (target && fullLock)
        {
            cameraParent.SetPlace(target.Position, target.Rotation);
        }
        else if (target)
        {
            Transform.Position += target.Position - lastParentPosition;
            lastParentPosition = target.Position;
        }
        hadTarget = target;
    }

    private void SwitchLock()
    {
        fullLock = !fullLock;
        if (!target)
            return;
        if (fullLock)
        {
            Lock(target);
            return;
        }
        // Follow leaves this value alone while locked, so without a fresh one the camera would
        // jump by the whole way travelled since.
        lastParentPosition = target.Position;
        Unlock();
    }

    private void Lock(Transform to)
    {
        cameraParent.SetPlace(to.Position, to.Rotation);
        Transform.SetParent(cameraParent);
    }

    private void Unlock()
    {
        Transform.SetParent(null);
        Transform.Angles = Transform.Angles with { Z = 0 };
    }
}
