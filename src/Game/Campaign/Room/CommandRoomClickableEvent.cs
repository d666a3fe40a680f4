namespace Game;

/// <summary>A thing in the command room that tells others when it is clicked.</summary>
public sealed class CommandRoomClickableEvent : CommandRoomClickable
{
    public event Action? OnClickEvent;

    public override void OnClick() => OnClickEvent?.Invoke();
}
