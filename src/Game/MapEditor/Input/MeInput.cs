namespace Game;

/// <summary>Reads keys and mouse for the whole editor, and decides in each frame who gets them: a text field, a window or the scene.</summary>
[Order(EditorOrder.Input)]
public sealed partial class MeInput : Component
{
    public enum CameraSpeed { Normal, Slow, Fast }

    public static MeInput? instance;

    private Vector3 moveCameraDirection;
    private CameraSpeed cameraSpeed;
    private bool uiFocused;

    /// <summary>Whether the keyboard is used by a text field, or by a question that waits for an answer.</summary>
    public bool IsFocusOnUI() => uiFocused;

    /// <summary>Whether the player is using this control, or the pointer is over any part of the interface.</summary>
    public bool IsFocusOnUI(Control control) => ReferenceEquals(Pointers.Selected, control) || Pointers.IsOverInterface;

    public bool IsMouseOverUI { get; private set; }

    public bool RotateCamera { get; private set; }
    public Vector2 RotateCameraAxis { get; private set; }
    public bool MoveCamera { get; private set; }
    public Vector3 MoveCameraDirection => moveCameraDirection.Normalized();
    /// <summary>The speed of the camera in metres per second.</summary>
    public float MoveCameraSpeed => cameraSpeed switch
    {
        CameraSpeed.Slow => MOVE_CAMERA_SPEED_SLOW,
        CameraSpeed.Fast => MOVE_CAMERA_SPEED_FAST,
        _ => MOVE_CAMERA_SPEED_NORMAL,
    };

    /// <summary>Whether the left button was pressed over the scene in this frame.</summary>
    public bool ClickInScene { get; private set; }
    /// <summary>Whether the left button is still held after it was pressed over the scene, wherever the pointer is now.</summary>
    public bool DragObjectInScene { get; private set; }
    public Vector2 DragObjectInSceneAxis { get; private set; }

    public bool SnapToGridModifier { get; private set; }
    public bool SnapToGroundModifier { get; private set; }
    public bool AddToSelectionModifier { get; private set; }
    public bool MultiPlaceModifier { get; private set; }
    public bool LowerTerrainModifier { get; private set; }
    public bool SampleTerrainModifier { get; private set; }

    public bool DeleteSelectedObjects { get; private set; }
    public bool DeactivateTool { get; private set; }
    public bool UndoAction { get; private set; }
    public bool RedoAction { get; private set; }
    public bool CopySelection { get; private set; }
    public bool CutSelection { get; private set; }
    public bool Paste { get; private set; }
    public bool DuplicateSelection { get; private set; }
    public bool CloseWindow { get; private set; }
    public bool QuickSave { get; private set; }

    public bool TakePhoto { get; private set; }
    /// <summary>How many notches the wheel was turned over the scene in this frame.</summary>
    public float Zoom { get; private set; }

    public bool DragCursorOnUI { get; private set; }
    public bool ClickOnUI { get; private set; }

    protected override void OnCreated() => instance = this;

    protected override void OnFrame()
    {
        // What is pressed while the map is still loaded means nothing yet.
        if (!MapEditorAssistant.instance!.HasMap)
            return;
        ReadPointer();
        ReadWindows();
        ReadCamera();
        ReadModifiers();
        ReadCommands();
    }

    protected override void OnDisabled() => Input.IsCursorLocked = false;

    /// <summary>
    /// Finds out whether the mouse was pressed over the scene or the interface. A drag belongs to where it began, wherever the pointer goes.
    /// </summary>
    private void ReadPointer()
    {
        LetGoOfControls();
        IsMouseOverUI = Pointers.IsOverInterface;
        uiFocused = Pointers.Selected || MapEditor.instance!.GetEditorUI().HasModalWindow;
        var isPressed = Input.IsPressed(CLICK_IN_SCENE_MOUSE_BUTTON);
        ClickInScene = isPressed && !Pointers.HasCaughtPress;
        DragObjectInScene = Input.IsHeld(CLICK_IN_SCENE_MOUSE_BUTTON) && (DragObjectInScene || ClickInScene);
        if (DragObjectInScene)
            DragObjectInSceneAxis = MouseAxis();
        ClickOnUI = isPressed && Pointers.HasCaughtPress;
        DragCursorOnUI = Input.IsHeld(CLICK_CURSOR_ON_UI_BUTTON) && IsMouseOverUI;
    }

    /// <summary>Takes the keyboard focus away from buttons and sliders that were used. Only text fields keep it.</summary>
    private static void LetGoOfControls()
    {
        var selected = Pointers.Selected;
        if (selected && selected is not TextField && !Input.IsHeld(CLICK_CURSOR_ON_UI_BUTTON))
            Pointers.Selected = null;
    }

    private void ReadCamera()
    {
        RotateCamera = Input.IsHeld(ROTATE_CAMERA_MOUSE_BUTTON) && (RotateCamera || Input.IsPressed(ROTATE_CAMERA_MOUSE_BUTTON) && !IsMouseOverUI);
        if (RotateCamera)
            RotateCameraAxis = MouseAxis();
        // A free cursor would stop at the edge of the window, and the turn with it.
        Input.IsCursorLocked = RotateCamera;

        MoveCamera = !uiFocused;
        cameraSpeed = uiFocused ? CameraSpeed.Normal
            : Input.IsHeld(MOVE_CAMERA_FAST_KEY) ? CameraSpeed.Fast
            : Input.IsHeld(MOVE_CAMERA_SLOW_KEY) ? CameraSpeed.Slow : CameraSpeed.Normal;
        moveCameraDirection = new Vector3(
            Either(MOVE_CAMERA_LEFT_KEY, -1, MOVE_CAMERA_RIGHT_KEY),
            Either(MOVE_CAMERA_UP_KEY, 1, MOVE_CAMERA_DOWN_KEY),
            Either(MOVE_CAMERA_FORWARD_KEY, 1, MOVE_CAMERA_BACKWARD_KEY));
    }

    private void ReadModifiers()
    {
        SnapToGridModifier = MultiPlaceModifier = Input.IsHeld(SNAP_TO_GRID_MODIFIER);
        SnapToGroundModifier = AddToSelectionModifier = LowerTerrainModifier = SampleTerrainModifier = Input.IsHeld(SNAP_TO_GROUND_MODIFIER);
    }

    private void ReadCommands()
    {
        var isFree = !uiFocused;
        // While the player drags something in the scene, it can be neither deleted nor undone.
        var isMapMeant = isFree && !isWindowMeant && !DragObjectInScene;
        var command = isMapMeant && Input.IsHeld(COMMAND_MODIFIER_KEY);
        DeleteSelectedObjects = isMapMeant && Input.IsPressed(DELETE_SELECTED_OBJECTS_KEY);
        DeactivateTool = isFree && Input.IsHeld(DEACTIVATE_TOOL_KEY) && !isEscapeSpent;
        // Undo and redo go by their letters, which may lie on a key that moves the camera. While the view is turned, such a key moves it,
        // and Ctrl only makes it slow.
        UndoAction = command && !RotateCamera && Input.IsPressed(Keyboard.PlaceOf(UNDO_KEY));
        RedoAction = command && !RotateCamera && Input.IsPressed(Keyboard.PlaceOf(REDO_KEY));
        // On some keyboards, undo and redo lie on keys that cut or duplicate on others.
        command &= !UndoAction && !RedoAction;
        CopySelection = command && Input.IsPressed(COPY_KEY);
        CutSelection = command && Input.IsPressed(CUT_KEY);
        Paste = command && Input.IsPressed(PASTE_KEY);
        DuplicateSelection = command && Input.IsPressed(DUPLICATE_KEY);
        TakePhoto = isMapMeant && Input.IsPressed(TAKE_PHOTO_KEY);
        Zoom = IsMouseOverUI ? 0 : Input.WheelDelta.Y;
        // Closing a window and saving work even while a text is being typed.
        CloseWindow = Input.IsHeldWhileTyping(CLOSE_WINDOW_KEY) && !hasClosedTopmost;
        QuickSave = Input.IsHeldWhileTyping(COMMAND_MODIFIER_KEY) && !Input.IsAltGrHeld && Input.IsPressedWhileTyping(QUICK_SAVE_KEY);
        if (isFree && KestinInput.GetButtonDown(KestinInput.KeyBinds.Goggles))
            GameManager.ToggleNightVision();
    }

    private static Vector2 MouseAxis() => Input.MouseDelta * Input.UnitsPerPixel;

    /// <summary>Returns the value while the first key is held, its negative while only the second one is, else 0.</summary>
    private static float Either(KeyCode first, float value, KeyCode second) => Input.IsHeld(first) ? value : Input.IsHeld(second) ? -value : 0;
}
