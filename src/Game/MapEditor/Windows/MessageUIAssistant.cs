namespace Game;

/// <summary>Gives access to the only message box of the scene.</summary>
[Order(EditorOrder.Editor)]
public sealed class MessageUIAssistant : Component
{
    public static MessageUIAssistant? instance;

    public MessageUI? messageUI;

    protected override void OnCreated() => instance = this;
}
