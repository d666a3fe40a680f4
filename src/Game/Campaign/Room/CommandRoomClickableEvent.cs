namespace Game;

/// <summary>Tells whoever wants to know that it was clicked.</summary>
public sealed class CommandRoomClickableEvent : CommandRoomClickable
{
    public event Action? OnClickEvent;

    public override void OnClick() => OnClickEvent?.Invoke();
}
