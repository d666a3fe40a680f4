/*
 * Holds the text being typed in a TextEdit and mirrors it, with caret and selection, into a Text
 * component. Selecting the field gives it focus; OnKey then turns input into edits through Insert
 * and Press, while presses and drags move the caret through PlaceAt. TextEdit draws nothing
 * itself, so a change to text, caret or selection must be followed by Show. Losing the selection
 * ends the edit and raises Ended.
 */
namespace Engine;

public enum TextKind { Any, WholeNumber, DecimalNumber, Password }

/// <summary>
/// A field in which the player types a text. While he types it takes all keys, so that the game does not act on them. Enter or a click elsewhere
/// accepts the text; Escape brings the old one back.
/// </summary>
public sealed class TextField : Control, IKeyHandler, IDragHandler, IPointerClickHandler
{
    private readonly TextEdit edit = new();
    /// <summary>
    /// The text at the moment of focus, for Escape. Setting Value during the edit leaves it alone,
    /// so Escape goes back past that value too.
    /// </summary>
    private string textBefore = "";
    /// <summary>
    /// True from gaining focus until the next OnLateFrame, which lets OnPointerDown tell the press
    /// that focused the field from later ones.
    /// </summary>
    private bool isEntered;
    private TextMarks? marks;

    /// <summary>Raised for each key that changes the text, and at once when code sets another text.</summary>
    public event Action<string>? Changed;
    /// <summary>Raised when Enter was pressed or the field was left.</summary>
    public event Action<string>? Ended;

    [Setting]
    public string Value
    {
        get => edit.Text;
        set => Set(value, tell: true);
    }

    public Text? TextComponent { get; set; }
    /// <summary>The text that is seen while the field is empty.</summary>
    public Text? Placeholder { get; set; }
    /// <summary>The greatest number of characters; 0 for no limit.</summary>
    public int CharacterLimit { get; set; }
    public TextKind Kind { get; set; }
    public bool ReadOnly { get; set; }
    /// <summary>Whether Enter begins a new line instead of ending the edit.</summary>
    public bool MultiLine { get; set; }
    public char AsteriskChar { get; set; } = '•';
    public Color CaretColor { get; set; } = Color.White;
    public Color SelectionColor { get; set; } = new(0.35f, 0.6f, 1, 0.45f);
    public float CaretWidth { get; set; } = 1.5f;

    public bool IsFocused { get; private set; }
    /// <summary>Whether the last edit ended with Escape.</summary>
    public bool WasCanceled { get; private set; }
    public int CaretPosition { get => edit.Caret; set { edit.Place(value, mark: false); Show(); } }
    /// <summary>
    /// TextEdit does not check Anchor, so it is clamped here. To select characters 2 to 4, set this
    /// to 2 and then SelectionFocusPosition to 5; setting CaretPosition would move the anchor too
    /// and drop the selection.
    /// </summary>
    public int SelectionAnchorPosition { get => edit.Anchor; set { edit.Anchor = Math.Clamp(value, 0, edit.Text.Length); Show(); } }
    public int SelectionFocusPosition { get => edit.Caret; set { edit.Place(value, mark: true); Show(); } }

    public void SetWithoutEvent(string text) => Set(text, tell: false);
    public void ActivateInputField() => Select();
    public void MoveTextStart(bool shift) { edit.Place(0, shift); Show(); }
    public void MoveTextEnd(bool shift) { edit.Place(edit.Text.Length, shift); Show(); }

    public void DeactivateInputField()
    {
        if (ReferenceEquals(Pointers.Selected, this))
            Pointers.Selected = null;
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        // The click that enters the field leaves all of its text selected: what is typed next takes its place.
        if (pointer.Button == PointerButton.Left && IsFocused && !isEntered)
            PlaceAt(pointer.Position, mark: Input.IsHeldWhileTyping(KeyCode.LeftShift));
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Clicks == 2)
            edit.MarkWord();
        else if (pointer.Clicks == 3)
            edit.MarkAll();
        Show();
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (IsFocused)
            PlaceAt(pointer.Position, mark: true);
    }

    public void OnKey(in InputEvent happened)
    {
        if (!IsFocused)
            return;
        var before = edit.Text;
        if (happened.Kind == InputKind.Text && !ReadOnly)
            Insert(happened.Text!);
        else if (happened.Kind == InputKind.KeyDown)
            Press(happened.Key, happened.Letter);
        // Needed even if the text stays the same, since the caret, the selection or an unfinished
        // composition may have changed.
        Show();
        if (edit.Text == before)
            return;
        Changed?.Invoke(edit.Text);
        TellChanged();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!TextComponent)
            TextComponent = GetInChildren<Text>(includeInactive: true);
        if (TextComponent)
        {
            // Presses must reach the field, not the text in front of it. MultiLine is copied to
            // Wraps only here, so changing it later affects the keys but not the wrapping.
            TextComponent.IsRich = false;
            TextComponent.RaycastTarget = false;
            TextComponent.Wraps = MultiLine;
        }
        Show();
    }

    protected override void OnSelected(bool now)
    {
        if (now)
        {
            IsFocused = isEntered = true;
            WasCanceled = false;
            textBefore = edit.Text;
            edit.MarkAll();
        }
        else if (IsFocused)
        {
            // Focus is cleared before Ended is raised, so a handler already sees the field as
            // left. A destroyed field raises nothing.
            IsFocused = false;
            Input.TextArea = null;
            edit.Place(edit.Caret, mark: false);
            if (IsAlive)
                Ended?.Invoke(edit.Text);
        }
        Show();
    }

    protected internal override void OnLateFrame()
    {
        isEntered = false;
        if (!IsFocused)
            return;
        // Nobody types into a field that is disabled or out of sight, so it must not keep the keys.
        if (!IsInteractable() || RectTransform.Of(Object).Canvas is { IsAlive: true, IsShown: false })
        {
            DeactivateInputField();
            return;
        }
        var area = marks?.Blink() ?? RectTransform.Of(Object).WorldRect;
        if (Input.TextArea != area)
            Input.TextArea = area;
    }

    private void Set(string text, bool tell)
    {
        text ??= "";
        if (edit.Text == text)
            return;
        edit.Set(text);
        // Before the component belongs to an object the text is only stored, without an event;
        // OnCreated shows it later.
        if (Object == null)
            return;
        Show();
        if (tell)
            Changed?.Invoke(text);
    }

    private void Insert(string typed)
    {
        if (!MultiLine)
            typed = typed.ReplaceLineEndings(" ");
        // Each character is checked against the text as the ones before it left it: "1.2.3" pasted
        // into an empty decimal field becomes "1.23", as the second point is refused. The limit
        // counts UTF-16 units, so an emoji takes at least two.
        foreach (var character in typed.EnumerateRunes())
            if (Allows(character.Value))
                edit.Insert(character, CharacterLimit > 0 ? CharacterLimit : int.MaxValue);
    }

    private bool Allows(int character) => Kind switch
    {
        TextKind.WholeNumber => character is >= '0' and <= '9' || character == '-' && edit.Start == 0 && !edit.Text.Contains('-'),
        TextKind.DecimalNumber => character is >= '0' and <= '9' || character == '.' && !edit.Text.Contains('.') || character == '-' && edit.Start == 0 && !edit.Text.Contains('-'),
        _ => character >= ' ' && character != 127 || MultiLine && character == '\n',
    };

    private void Press(KeyCode key, char letter)
    {
        var mark = Input.IsHeldWhileTyping(KeyCode.LeftShift) || Input.IsHeldWhileTyping(KeyCode.RightShift);
        var control = Input.IsHeldWhileTyping(KeyCode.LeftControl) || Input.IsHeldWhileTyping(KeyCode.RightControl);
        // Control that is down as part of AltGr does not count, so that characters typed with
        // AltGr do not run commands. The same flag makes the arrows, Backspace and Delete work on
        // whole words.
        var command = control && !Input.IsAltGrHeld || Input.IsHeldWhileTyping(KeyCode.LeftCommand);
        switch (key)
        {
            case var _ when command && letter == 'A': edit.MarkAll(); break;
            case KeyCode.Left: edit.Step(-1, command, mark); break;
            case KeyCode.Right: edit.Step(1, command, mark); break;
            case KeyCode.Up or KeyCode.Down when MultiLine: StepLine(key == KeyCode.Up ? -1 : 1, mark); break;
            case KeyCode.Home: edit.Place(0, mark); break;
            case KeyCode.End: edit.Place(edit.Text.Length, mark); break;
            case KeyCode.C or KeyCode.X when command && Kind != TextKind.Password:
                if (edit.MarkedLength > 0)
                    Clipboard.Text = edit.Marked;
                // Direction 0 erases the selection only: with nothing selected, the text stays as
                // it is. In a read-only field X just copies.
                if (key == KeyCode.X && !ReadOnly)
                    edit.Erase(0, false);
                break;
            case KeyCode.V when command && !ReadOnly: Insert(Clipboard.Text); break;
            case KeyCode.Backspace when !ReadOnly: edit.Erase(-1, command); break;
            case KeyCode.Delete when !ReadOnly: edit.Erase(1, command); break;
            case KeyCode.Return or KeyCode.KeypadEnter when MultiLine && !command: Insert("\n"); break;
            case KeyCode.Return or KeyCode.KeypadEnter or KeyCode.Tab: DeactivateInputField(); break;
            case KeyCode.Escape:
                // The flag and the old text are set before focus is given up, so that a handler of
                // Ended finds both.
                WasCanceled = true;
                edit.Set(textBefore);
                DeactivateInputField();
                break;
        }
    }

    private void StepLine(int lines, bool mark)
    {
        if (!TextComponent)
            return;
        // Keeps the horizontal place and changes the line; a step above the first or below the
        // last line leaves the caret alone.
        var (line, x) = TextComponent.Layout.PlaceOf(edit.Caret);
        if (line + lines >= 0 && line + lines < TextComponent.Lines.Count)
            edit.Place(TextComponent.Layout.CharacterAt(line + lines, x, edit.Text.Length), mark);
    }

    private void PlaceAt(Vector2 point, bool mark)
    {
        if (!TextComponent)
            return;
        var local = TextComponent.Transform.ToLocalPoint(new Vector3(point, 0));
        var rect = TextComponent.RectTransform.Rect;
        var line = (int)((TextComponent.StartOf(0, rect).Y - local.Y) / TextComponent.LineHeight(TextComponent.Size));
        line = Math.Clamp(line, 0, TextComponent.Lines.Count - 1);
        edit.Place(TextComponent.Layout.CharacterAt(line, local.X - TextComponent.StartOf(line, rect).X, edit.Text.Length), mark);
        Show();
    }

    /// <summary>Shows text, caret and selection as they are now.</summary>
    private void Show()
    {
        if (!TextComponent || Object == null)
            return;
        // One asterisk per UTF-16 unit keeps caret positions the same as in the real text.
        var text = Kind == TextKind.Password ? new string(AsteriskChar, edit.Text.Length) : edit.Text;
        var composed = IsFocused ? Input.Composition : "";
        // The composition is only shown, not stored: "abc" with the caret at 1 and "xy" being
        // composed reads "axybc", and the caret is drawn at 1 + 2 = 3.
        TextComponent.Value = composed.Length > 0 ? text.Insert(edit.Caret, composed) : text;
        if (Placeholder)
            Placeholder.Enabled = text.Length == 0 && composed.Length == 0;
        marks ??= new TextMarks(this, TextComponent, edit);
        marks.Show(edit.Caret + composed.Length);
    }
}
