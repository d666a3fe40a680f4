namespace Game;

/// <summary>
/// What the player's hands mean in the editor in this frame, and whom they are meant for: a text field, a window or the scene. Nobody else
/// in the editor looks at keys and mouse.
/// </summary>
[Order(EditorOrder.Input)]
public sealed partial class MeInput : Component
{
    public enum CameraSpeed { Normal, Slow, Fast }

    public static MeInput? instance;

    private Vector3 moveCameraDirection;
    private CameraSpeed cameraSpeed;
    private bool uiFocused;

    /// <summary>The keys belong to a text that is written, or to a question that waits for its answer.</summary>
    public bool IsFocusOnUI() => uiFocused;

    /// <summary>The player works this control, or at least points at the interface.</summary>
    public bool IsFocusOnUI(Control control) => ReferenceEquals(Pointers.Selected, control) || Pointers.IsOverInterface;

    public bool IsMouseOverUI { get; private set; }

    public bool RotateCamera { get; private set; }
    public Vector2 RotateCameraAxis { get; private set; }
    public bool MoveCamera { get; private set; }
    public Vector3 MoveCameraDirection => moveCameraDirection.Normalized();
    /// <summary>Metres a second.</summary>
    public float MoveCameraSpeed => cameraSpeed switch
    {
        CameraSpeed.Slow => MOVE_CAMERA_SPEED_SLOW,
        CameraSpeed.Fast => MOVE_CAMERA_SPEED_FAST,
        _ => MOVE_CAMERA_SPEED_NORMAL,
    };

    /// <summary>The left button went down over the scene.</summary>
    public bool ClickInScene { get; private set; }
    /// <summary>It is still down since then, also over a window.</summary>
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
    /// <summary>Notches of the wheel over the scene.</summary>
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

    /// <summary>A drag belongs to whom it began with, wherever the pointer goes.</summary>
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

    /// <summary>A button or slider that was used has done its work; only a text keeps the keys to itself.</summary>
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
        // Otherwise a turn would end at the edge of the window.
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
        // While a hand holds something in the scene, nobody takes it away or back.
        var isMapMeant = isFree && !isWindowMeant && !DragObjectInScene;
        var command = isMapMeant && Input.IsHeld(COMMAND_MODIFIER_KEY);
        DeleteSelectedObjects = isMapMeant && Input.IsPressed(DELETE_SELECTED_OBJECTS_KEY);
        DeactivateTool = isFree && Input.IsHeld(DEACTIVATE_TOOL_KEY) && !isEscapeSpent;
        // These two go by their letter. It may lie on a key that flies, and Ctrl flies slowly: whoever turns the view means that.
        UndoAction = command && !RotateCamera && Input.IsPressed(Keyboard.PlaceOf(UNDO_KEY));
        RedoAction = command && !RotateCamera && Input.IsPressed(Keyboard.PlaceOf(REDO_KEY));
        // Some keyboards have them where others cut or duplicate.
        command &= !UndoAction && !RedoAction;
        CopySelection = command && Input.IsPressed(COPY_KEY);
        CutSelection = command && Input.IsPressed(CUT_KEY);
        Paste = command && Input.IsPressed(PASTE_KEY);
        DuplicateSelection = command && Input.IsPressed(DUPLICATE_KEY);
        TakePhoto = isMapMeant && Input.IsPressed(TAKE_PHOTO_KEY);
        Zoom = IsMouseOverUI ? 0 : Input.WheelDelta.Y;
        // These two mean the same while a text is written.
        CloseWindow = Input.IsHeldWhileTyping(CLOSE_WINDOW_KEY);
        QuickSave = Input.IsHeldWhileTyping(COMMAND_MODIFIER_KEY) && !Input.IsAltGrHeld && Input.IsPressedWhileTyping(QUICK_SAVE_KEY);
        if (isFree && KestinInput.GetButtonDown(KestinInput.KeyBinds.Goggles))
            GameManager.ToggleNightVision();
    }

    private static Vector2 MouseAxis() => Input.MouseDelta * Input.UnitsPerPixel;

    /// <summary>The first key wins over the second one.</summary>
    private static float Either(KeyCode first, float value, KeyCode second) => Input.IsHeld(first) ? value : Input.IsHeld(second) ? -value : 0;
}
