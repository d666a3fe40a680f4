/*
 * Plays a person at a text field: clicks into it, types, and compares the value, caret, events and
 * keyboard state that follow. The constructor builds one field of 400 x 40 in the lower left
 * corner, which is why a click at 10, 10 meets it. Key strings go through Type, while text that
 * must arrive in one piece is pushed as a single event. Several tests also ask Input whether the
 * game hears a key, since a field holds the keyboard back only while it is being edited.
 */
namespace Engine.Tests;

public class TextFieldTests : Screen
{
    private readonly TextField field;
    private readonly List<string> heard = [];

    public TextFieldTests()
    {
        var box = Box(Canvas, "field", 0, 0, 400, 40);
        var text = Widgets.Add<Text>(box, "text");
        text.RectTransform.Fill();
        field = box.Object.Add<TextField>();
        // Both events write into one list, the end with a prefix, so that a single comparison
        // covers their order as well.
        field.Changed += text => heard.Add(text);
        field.Ended += text => heard.Add($"end {text}");
    }

    [Theory]
    // Keys are names in brackets; + holds shift, ^ control. The result shows caret (|) and marked part ([ ]).
    [InlineData("abc<Left><Left>X", "aX|bc")]
    [InlineData("abc<Home><Delete>", "|bc")]
    [InlineData("abc<+Left><+Left>", "a[bc]")]
    [InlineData("abc<+Home>x", "x|")]
    [InlineData("one two<^Left><^Backspace>", "|two")]
    [InlineData("abc<^A><^C><End><^V>", "abcabc|")]
    [InlineData("abc<^A><^X>z<^V>", "zabc|")]
    [InlineData("a中b<Left><Backspace>", "a|b")]
    public void Keys_edit_the_text(string keys, string expected)
    {
        Click(10, 10);
        Type(keys);
        var (caret, anchor) = (field.CaretPosition, field.SelectionAnchorPosition);
        // The later mark goes in first, so the earlier index still fits: "abc" with caret 1 and
        // anchor 3 becomes "abc]" and then "a[bc]".
        var shown = caret == anchor ? field.Value.Insert(caret, "|") : field.Value.Insert(Math.Max(caret, anchor), "]").Insert(Math.Min(caret, anchor), "[");
        Assert.Equal(expected, shown);
    }

    [Theory]
    [InlineData(TextKind.WholeNumber, "-1.5e3", "-153")]
    [InlineData(TextKind.DecimalNumber, "-1.5e3.", "-1.53")]
    [InlineData(TextKind.Any, "12345678", "12345")]
    public void Only_what_belongs_there_is_taken(TextKind kind, string typed, string expected)
    {
        (field.Kind, field.CharacterLimit) = (kind, 5);
        // Refused signs use up no room: "-1.5e3" keeps "-153" as a whole number, and as a decimal
        // "-1.53" fills the five places exactly.
        Click(10, 10);
        Type(typed);
        Assert.Equal(expected, field.Value);
    }

    [Fact]
    public void While_it_has_the_keyboard_the_game_hears_no_keys()
    {
        Click(10, 10);
        Frame();
        Press(KeyCode.W);
        Assert.False(Input.IsHeld(KeyCode.W) || Input.IsPressed(KeyCode.W));
        Assert.True(Input.IsHeldWhileTyping(KeyCode.W) && Input.IsPressedWhileTyping(KeyCode.W));
        Type("hi<Return>");
        // Both letters arrive in one frame and are still reported one by one. The W pressed before
        // wrote nothing, as text comes from Type events and not from keys.
        Assert.Equal(["h", "hi", "end hi"], heard);
        // W is still down from the time of typing, so only a release makes the next press a new
        // one.
        Release(KeyCode.W);
        Press(KeyCode.W);
        Assert.True(Input.IsHeld(KeyCode.W));
    }

    /// <summary>Screens are closed in many ways, also while the player still types.</summary>
    [Theory]
    [InlineData("field")]
    [InlineData("group")]
    [InlineData("canvas")]
    public void It_gives_the_keys_back_when_nobody_can_type_into_it_any_more(string disabled)
    {
        Click(10, 10);
        Frame();
        if (disabled == "field")
            field.Interactable = false;
        else if (disabled == "group")
            Canvas.Object.Add<CanvasGroup>().Interactable = false;
        else
            Canvas.Enabled = false;
        Frame();
        Press(KeyCode.W);
        Assert.True(Input.IsHeld(KeyCode.W));
    }

    [Fact]
    public void The_first_click_marks_all_and_the_next_one_places_the_caret()
    {
        field.Value = "old";
        Click(390, 10);
        Frame();
        Type("new");
        Assert.Equal("new", field.Value);
        // Sixty frames of 0.02 seconds let 1.2 seconds pass.
        for (var i = 0; i < 60; i++)
            Frame();        // or it would be a double click
        Click(390, 10);
        Type("er");
        Assert.Equal("newer", field.Value);
    }

    [Fact]
    public void All_is_marked_by_the_key_that_says_A()
    {
        Keyboard.Print(KeyCode.Q, 'a');
        Keyboard.Print(KeyCode.A, 'q');
        Click(10, 10);
        // Q prints the a here, so control with A marks nothing and the text grows to "older",
        // until control with Q marks it all. If the key's place counted instead, "ernew" would be
        // left.
        Type("old<^A>er<^Q>new");
        Assert.Equal("new", field.Value);
    }

    [Theory]
    // A text, what is typed behind it, and keys after that; there is room for six.
    [InlineData("abcde", "𠮷", "", "abcde")]
    [InlineData("abcd", "𠮷", "", "abcd𠮷")]
    [InlineData("abcd", "𠮷", "<Backspace>", "abcd")]
    [InlineData("abcdee", "\u0301", "", "abcdeé")]
    [InlineData("abcdeé", "\u0301", "", "abcdeé")]
    [InlineData("ax\u0302", "b", "<Left><Left>-", "a-x\u0302b")]
    [InlineData("ax\u0302", "b", "<Left><Backspace>", "ab")]
    public void Letters_are_typed_and_erased_as_a_whole(string before, string typed, string keys, string expected)
    {
        // The limit counts UTF-16 units: 𠮷 takes two, so it fits behind "abcd" but not behind
        // "abcde". An accent that merges with the e before it needs no further room, while a
        // second one finds none.
        field.CharacterLimit = 6;
        field.Value = before;
        Click(10, 10);
        // The click has marked everything; End drops the mark, so that the next letter is added
        // and does not replace the text.
        Type("<End>");
        // Pushed as one event, because Type sends single chars and would tear 𠮷 into two halves.
        Input.Push(InputEvent.Type(typed));
        Type(keys);
        Assert.Equal(expected, field.Value);
    }

    [Fact]
    public void AltGr_types_letters_and_commands_nothing()
    {
        Click(10, 10);
        Type("Bl");
        Input.Push(InputEvent.Down(KeyCode.LeftControl));       // as Windows reports it
        Input.Push(InputEvent.Down(KeyCode.RightAlt));
        // With control alone this key would mark all, and the letter after it would replace "Bl".
        Input.Push(InputEvent.Down(KeyCode.A));
        Input.Push(InputEvent.Type("ą"));
        Frame();
        Assert.Equal("Blą", field.Value);
    }

    [Fact]
    public void Escape_takes_the_edit_back_and_does_nothing_else()
    {
        field.Value = "old";
        Click(10, 10);
        Frame();
        Type("new");
        Input.Push(InputEvent.Down(KeyCode.Escape));
        Frame();
        // Asked in the very frame of the key press: the field has already let go of the keyboard,
        // and still the game must not hear this Escape.
        Assert.False(Input.IsPressed(KeyCode.Escape));
        Assert.Equal(("old", true, false), (field.Value, field.WasCanceled, field.IsFocused));
    }

    [Fact]
    public void What_an_input_method_composes_is_shown_and_not_yet_written()
    {
        Click(10, 10);
        Input.Push(InputEvent.Compose("ni"));
        Frame();
        Assert.Equal(("", "ni"), (field.Value, field.TextComponent!.Value));
        // The empty composition takes "ni" off the display before the finished sign is written;
        // Value has stayed empty until then.
        Input.Push(InputEvent.Compose(""));
        Input.Push(InputEvent.Type("你"));
        Frame();
        Assert.Equal("你", field.TextComponent.Value);
    }

    /// <summary>
    /// Letters are only queued and wait for the next frame, while a name in brackets gets one frame
    /// for going down and one for coming up. "&lt;+Left&gt;" presses LeftShift, then Left, and lets
    /// go in reverse order. The name must be one of KeyCode, or Enum.Parse throws, and each bracket
    /// needs its closing one.
    /// </summary>
    private static void Type(string keys)
    {
        for (var i = 0; i < keys.Length; i++)
        {
            if (keys[i] != '<')
            {
                Input.Push(InputEvent.Type(keys[i].ToString()));
                continue;
            }
            var end = keys.IndexOf('>', i);
            var name = keys[(i + 1)..end];
            i = end;
            var held = name[0] switch { '+' => KeyCode.LeftShift, '^' => KeyCode.LeftControl, _ => KeyCode.None };
            var key = Enum.Parse<KeyCode>(name.TrimStart('+', '^'));
            Input.Push(InputEvent.Down(held));
            Input.Push(InputEvent.Down(key));
            Frame();
            Input.Push(InputEvent.Up(key));
            Input.Push(InputEvent.Up(held));
            Frame();
        }
        Frame();
    }

    [Fact]
    public void A_field_that_is_chosen_before_it_has_a_size_shows_its_text_from_the_beginning()
    {
        var box = RectTransform.Of(field.Object);
        box.SizeDelta = Vector2.Zero;
        field.Value = "New layer";
        // Chosen while its width is zero, the field has no room for any letter. A shift of the
        // text worked out from that must not remain once the box is 400 wide.
        field.Select();
        box.SizeDelta = new Vector2(400, 40);
        Frame();
        Frame();
        Assert.Equal(0, field.TextComponent!.RectTransform.AnchoredPosition.X);
    }

    [Fact]
    public void One_that_vanishes_gives_the_keyboard_back_and_takes_it_from_nobody_else()
    {
        Click(10, 10);
        Frame();
        var next = Box(Canvas, "next", 0, 100, 400, 40).Object.Add<TextField>();
        field.Object.Destroy();
        // No frame runs between the destruction and this choice, so whatever the first field still
        // tidies up must leave the new selection alone.
        next.Select();
        Frame();
        Assert.Same(next, Pointers.Selected);
        next.Object.Destroy();
        Frame();
        Press(KeyCode.W);
        Assert.True(Input.IsHeld(KeyCode.W));
        // Only the first field reports to this list: being destroyed raises neither Changed nor
        // Ended.
        Assert.Empty(heard);
    }
}
