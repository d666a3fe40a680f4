/*
 * Drives the command room's camera and turns the pointer into hovers and clicks. In each frame
 * OnFrame casts a ray, updates hoverTarget and hands clicks to it; a clicked thing may call
 * TransitionToTarget, which makes another view the target. OnLateFrame then places the camera at
 * that view, blended from its old place while the timer runs. SetTarget keeps the views' isActive,
 * the clickable groups and the focus in step, so the target should change only through it.
 */
namespace Game;

/// <summary>The camera in the command room: moves from view to view, and finds what lies under the pointer.</summary>
[Order(LateFrame = FrameOrder.LateMainCamera)]
public sealed class CommandRoomMainCamera : Component
{
    /// <summary>
    /// Layer 0 is in the mask too, so that ordinary objects stop the ray and hide what lies behind
    /// them.
    /// </summary>
    private const int RAYCAST_HIT_LAYER = 1 | 1 << CommandRoomClickable.LAYER;

    public static CommandRoomMainCamera? instance;

    public CommandRoomCamera? defaultTarget;
    [State] public CommandRoomClickable? hoverTarget;
    [State] public Camera camera = null!;
    [State] public CommandRoomCamera? target;
    /// <summary>Where the pointer last met something that can be clicked.</summary>
    [State] public Vector3 hoverRayPoint;
    /// <summary>Whether a screen is open in front of the room: then nothing in the room can be clicked.</summary>
    [State] public bool isLocked;

    private Vector3 transitionOriginPosition;
    private Quaternion transitionOriginRotation;
    private float transitionOriginFov = 40;
    private TimedAction transitionAction = new(0.5f);

    protected override void OnCreated()
    {
        instance = this;
        camera = Get<Camera>()!;
    }

    protected override void OnStarted() => Run(JumpToDefault());

    private IEnumerator<Wait> JumpToDefault()
    {
        yield return Wait.EndOfFrame;
        if (defaultTarget)
            JumpToTarget(defaultTarget);
    }

    public void SetTarget(CommandRoomCamera view)
    {
        if (target)
            target.isActive = false;
        target = view;
        // A panning view reads hoverRayPoint here to start above the clicked spot.
        view.OnActivated();
        view.isActive = true;
        ClickableManager.OnClickableGroupsChanged(view.clickableGroups);
        if (Get<PostEffects>() is { IsAlive: true } finish)
            (finish.DepthOfField, finish.FocusDistance) = (view.focusDistance > 0, view.focusDistance);
    }

    /// <summary>
    /// Starts no timer, so the next OnLateFrame puts the camera straight at the view, unless an
    /// earlier move is still running.
    /// </summary>
    public void JumpToTarget(CommandRoomCamera view) => SetTarget(view);

    public void TransitionToTarget(CommandRoomCamera view)
    {
        // SetTarget does not move the camera itself, so the place stored next is still the one it
        // leaves.
        SetTarget(view);
        (transitionOriginPosition, transitionOriginRotation, transitionOriginFov) = (Transform.Position, Transform.Rotation, camera.FieldOfView);
        transitionAction.Start();
    }

    public void GoBack()
    {
        if (target && target.backTarget)
            TransitionToTarget(target.backTarget);
    }

    public bool IsInCameraTransition() => !transitionAction.TrueDone();
    public bool CanInteractWithClickableGroup(int group) => !target || target.clickableGroups.Contains(group);

    protected override void OnFrame()
    {
        var isAway = Pointers.IsOverInterface || IsInCameraTransition();
        Hover(isAway || isLocked ? null : FindClickable());
        // A locked room does not return here: its hoverTarget is null, so a right click still goes
        // to the campaign and, if that does not use it, to GoBack.
        if (isAway)
            return;
        if (hoverTarget)
        {
            if (Input.IsPressed(KeyCode.Mouse0))
                hoverTarget.OnClick();
            else if (Input.IsPressed(KeyCode.Mouse1))
                hoverTarget.OnRightClick();
        }
        else if (Input.IsPressed(KeyCode.Mouse1) && !(CampaignBase.instance && CampaignBase.instance.OnNothingRightClicked()))
            GoBack();
    }

    private CommandRoomClickable? FindClickable()
    {
        if (!Physics.Raycast(camera.ScreenToRay(Input.MousePosition), out var hit, 9999, RAYCAST_HIT_LAYER) || hit.Object.Layer != CommandRoomClickable.LAYER)
            return null;
        // Stored before the group check, and kept when a later ray misses.
        hoverRayPoint = hit.Point;
        return hit.Collider.GetInParents<CommandRoomClickable>() is { IsAlive: true } found && CanInteractWithClickableGroup(found.clickableGroup) ? found : null;
    }

    private void Hover(CommandRoomClickable? found)
    {
        // Without this, resting on a thing would restart its hover timer in each frame.
        if (ReferenceEquals(found, hoverTarget))
            return;
        if (hoverTarget)
            hoverTarget.OnEndHover();
        hoverTarget = found;
        if (found)
            found.OnStartHover();
    }

    protected override void OnLateFrame()
    {
        if (!target)
            return;
        // Read anew in each frame, so the camera follows a view that pans or turns, even during a
        // move.
        var (position, rotation, view) = (target.Transform.Position, target.Transform.Rotation, target.fieldOfView);
        if (IsInCameraTransition())
        {
            // Eases the move at both ends: a ratio of 0.25 gives about 0.16, and 0.5 gives 0.5.
            var s = Maths.SmoothStep(0, 1, transitionAction.Ratio());
            position = Vector3.Lerp(transitionOriginPosition, position, s);
            rotation = Quaternion.Slerp(transitionOriginRotation, rotation, s);
            view = Maths.Lerp(transitionOriginFov, view, s);
        }
        Transform.SetPlace(position, rotation);
        camera.FieldOfView = view;
    }
}
