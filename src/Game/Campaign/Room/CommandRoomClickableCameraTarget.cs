namespace Game;

/// <summary>An object in the command room that the camera moves up to when the player clicks it.</summary>
public sealed class CommandRoomClickableCameraTarget : CommandRoomClickable
{
    public CommandRoomCamera target = null!;

    public override void OnClick() => CommandRoomMainCamera.instance!.TransitionToTarget(target);
}
