namespace Game;

/// <summary>
/// The order in which the parts of the editor start, and act in each frame. Keys and mouse are read before anybody asks for them; tools act
/// on what the handles have done in the same frame; windows show the result.
/// </summary>
internal static class EditorOrder
{
    public const int Input = -40;
    public const int Editor = -35;
    public const int Cameras = -30;
    public const int GizmoParts = -25;
    public const int Tools = -20;
    public const int Windows = -10;
    /// <summary>The registry of tools starts last: everything else must already listen when it announces the first tool.</summary>
    public const int ToolRegistry = 10;

    /// <summary>Handles adapt their size late in a frame, after the camera has moved.</summary>
    public const int LateHandles = 60;
    public const int LatePreview = 70;
}
