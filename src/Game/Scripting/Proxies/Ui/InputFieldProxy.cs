/*
 * Lets scripts fill, read and watch a TextField, which they know as InputField. Most members pass
 * straight to the field, which owns the text, caret and selection. The two events come from
 * ScriptEventCache: the callback given there ties a newly made event to the field's Changed or
 * Ended, so that listeners get the string. The last few members only store what a script sets.
 */
namespace Game;

/// <summary>A text field in which the player can type.</summary>
[Proxy("InputField")]
public static class InputFieldProxy
{
    extension(TextField self)
    {
        public string text { get => self.Value; set => self.Value = value; }
        public Text? textComponent { get => self.TextComponent; set => self.TextComponent = value; }
        /// <summary>The greatest number of characters; 0 for no limit.</summary>
        public int characterLimit { get => self.CharacterLimit; set => self.CharacterLimit = value; }
        public bool readOnly { get => self.ReadOnly; set => self.ReadOnly = value; }
        public bool multiLine => self.MultiLine;
        public bool isFocused => self.IsFocused;
        public bool wasCanceled => self.WasCanceled;
        public int caretPosition { get => self.CaretPosition; set => self.CaretPosition = value; }
        public int selectionAnchorPosition { get => self.SelectionAnchorPosition; set => self.SelectionAnchorPosition = value; }
        public int selectionFocusPosition { get => self.SelectionFocusPosition; set => self.SelectionFocusPosition = value; }
        // The field holds a single character, so only the first of the string counts: "#x" sets
        // '#'. An empty string sets '*', as there is no first character to take.
        public string asteriskChar { get => self.AsteriskChar.ToString(); set => self.AsteriskChar = value.Length > 0 ? value[0] : '*'; }
        public Color caretColor { get => self.CaretColor; set => self.CaretColor = value; }
        public Color selectionColor { get => self.SelectionColor; set => self.SelectionColor = value; }
        // The cast drops any fraction when reading, so a width of 1.5 reads as 1.
        public int caretWidth { get => (int)self.CaretWidth; set => self.CaretWidth = value; }
        public void ActivateInputField() => self.ActivateInputField();
        public void DeactivateInputField() => self.DeactivateInputField();
        public void MoveTextStart(bool shift) => self.MoveTextStart(shift);
        public void MoveTextEnd(bool shift) => self.MoveTextEnd(shift);
        // Does nothing, so a script may call it without an error, but must not count on a redraw.
        public void ForceLabelUpdate() { }
        /// <summary>The text has changed (value).</summary>
        public ScriptEvent onValueChanged => ScriptEventCache.GetOrCreateEvent<ScriptEvent<string>>(self, made => self.Changed += made.Invoke);
        /// <summary>The player has finished typing (value).</summary>
        public ScriptEvent onEndEdit => ScriptEventCache.GetOrCreateEvent<ScriptEvent<string>>(self, made => self.Ended += made.Invoke);

        // Scripts may set these, but this engine has no use for them.
        public float caretBlinkRate { get => self.Kept(0.85f); set => self.Keep(value); }
        // Reads true until a script sets it. The setter of caretColor does not consult it, so
        // false does not stop a colour from being passed on.
        public bool customCaretColor { get => self.Kept(true); set => self.Keep(value); }
        public bool shouldHideMobileInput { get => self.Kept(false); set => self.Keep(value); }
    }
}
