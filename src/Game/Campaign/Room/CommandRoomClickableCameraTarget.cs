namespace Game;

/// <summary>Is looked at more closely when it is clicked.</summary>
public sealed class CommandRoomClickableCameraTarget : CommandRoomClickable
{
    public CommandRoomCamera target = null!;

    public override void OnClick() => CommandRoomMainCamera.instance!.TransitionToTarget(target);
}
