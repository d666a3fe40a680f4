namespace Game;

/// <summary>The keys of the map editor. Of the two Ctrl and Shift keys, only the left ones count.</summary>
public sealed partial class MeInput
{
    public const KeyCode ROTATE_CAMERA_MOUSE_BUTTON = KeyCode.Mouse1, CLICK_IN_SCENE_MOUSE_BUTTON = KeyCode.Mouse0, CLICK_CURSOR_ON_UI_BUTTON = KeyCode.Mouse0;
    public const KeyCode MOVE_CAMERA_FORWARD_KEY = KeyCode.W, MOVE_CAMERA_BACKWARD_KEY = KeyCode.S, MOVE_CAMERA_LEFT_KEY = KeyCode.A, MOVE_CAMERA_RIGHT_KEY = KeyCode.D,
        MOVE_CAMERA_UP_KEY = KeyCode.E, MOVE_CAMERA_DOWN_KEY = KeyCode.Q, MOVE_CAMERA_FAST_KEY = KeyCode.LeftShift, MOVE_CAMERA_SLOW_KEY = KeyCode.LeftControl;
    public const KeyCode SNAP_TO_GRID_MODIFIER = KeyCode.LeftShift, SNAP_TO_GROUND_MODIFIER = KeyCode.LeftControl, COMMAND_MODIFIER_KEY = KeyCode.LeftControl;
    public const KeyCode DELETE_SELECTED_OBJECTS_KEY = KeyCode.Delete, DEACTIVATE_TOOL_KEY = KeyCode.Escape, CLOSE_WINDOW_KEY = KeyCode.Escape;
    public const KeyCode UNDO_KEY = KeyCode.Z, REDO_KEY = KeyCode.Y, DUPLICATE_KEY = KeyCode.B, COPY_KEY = KeyCode.C, CUT_KEY = KeyCode.X, PASTE_KEY = KeyCode.V, QUICK_SAVE_KEY = KeyCode.S, TAKE_PHOTO_KEY = KeyCode.Space;

    /// <summary>Speeds of the camera, in metres a second.</summary>
    public const float MOVE_CAMERA_SPEED_SLOW = 10, MOVE_CAMERA_SPEED_NORMAL = 40, MOVE_CAMERA_SPEED_FAST = 200;
    /// <summary>
    /// What one unit of the mouse's movement does: degrees of view, part of the zoom, and how far handles move, scale and turn things.
    /// </summary>
    public const float ROTATE_CAMERA_SENSITIVITY = 3, ZOOM_CAMERA_SENSITIVITY = 0.01f, TRANSLATE_OBJECT_SENSITIVITY = 40, SCALE_OBJECT_SENSITIVITY = 10, ROTATE_OBJECT_SENSITIVITY = 5;
}
