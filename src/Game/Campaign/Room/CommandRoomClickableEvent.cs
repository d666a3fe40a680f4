namespace Game;

/// <summary>An object in the command room that raises an event when the player clicks it.</summary>
public sealed class CommandRoomClickableEvent : CommandRoomClickable
{
    public event Action? OnClickEvent;

    public override void OnClick() => OnClickEvent?.Invoke();
}
