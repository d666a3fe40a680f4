namespace Game;

/// <summary>A thing in the command room that the player looks at more closely by a click on it.</summary>
public sealed class CommandRoomClickableCameraTarget : CommandRoomClickable
{
    public CommandRoomCamera target = null!;

    public override void OnClick() => CommandRoomMainCamera.instance!.TransitionToTarget(target);
}
