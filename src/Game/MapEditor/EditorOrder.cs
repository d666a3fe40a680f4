namespace Game;

/// <summary>
/// Who acts when in a frame of the editor, and who comes to life first. The hands come before all who ask for them; tools act on what the
/// handles have done in the same frame; windows show the result.
/// </summary>
internal static class EditorOrder
{
    public const int Input = -40;
    public const int Editor = -35;
    public const int Cameras = -30;
    public const int GizmoParts = -25;
    public const int Tools = -20;
    public const int Windows = -10;
    /// <summary>Starts when everybody listens already: the first tool is news too.</summary>
    public const int ToolRegistry = 10;

    /// <summary>Sizes of handles follow the camera's last place.</summary>
    public const int LateHandles = 60;
    public const int LatePreview = 70;
}
