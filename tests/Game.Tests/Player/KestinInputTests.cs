/*
 * Tests how key bindings are read, repaired, named and saved, and how axes and buttons answer to
 * input. KestinInput is static, so the constructor resets static state and loads the default
 * preset before each case, and each test calls Start before it uses a binding. Tests that need
 * input send it through Frame, which pushes the event, runs one frame and then updates the
 * bindings. Files are written and read as UTF-16 at GetFilePath.
 */
using System.Text;
using static Game.KestinInput;

namespace Game.Tests;

public class KestinInputTests
{
    /// <summary>
    /// What Start falls back on for each action that the file does not bind usefully.
    /// </summary>
    private readonly KestinInputPreset defaults;

    public KestinInputTests()
    {
        // xUnit makes a new object for each case, but static fields would carry bindings over from
        // the case before.
        Statics.ResetAll();
        Content.AddGameFolders();
        defaults = Content.Load<Template>("prefabs/keys/mouse-and-keys")!.Get<KestinInputPreset>()!;
    }

    /// <summary>
    /// Keys and values are paired by position, whichever list comes first. An unknown action such
    /// as Fly is skipped together with its value, so K still reaches Fire. An empty axis, or a
    /// device axis with no name or an unknown one, leaves the default Space. A file that cannot be
    /// read as a whole, for instance because of an unknown key code, is put aside as a backup and
    /// the defaults apply.
    /// </summary>
    [Theory]
    // What the file holds → what two actions are bound to, and whether the file was put aside.
    [InlineData("<KestinInput>{keys:Jump,Fire}{values:<Axis><posKeyCode>J</posKeyCode></Axis>,<Axis><posKeyCode>K</posKeyCode></Axis>}</KestinInput>", "J K", false)]
    [InlineData("<KestinInput>{values:<Axis><posKeyCode>J</posKeyCode></Axis>}{keys:Jump}</KestinInput>", "J Mouse0", false)]
    [InlineData("<KestinInput>{keys:Jump}{values:<Axis/>}</KestinInput>", "Space Mouse0", false)]
    [InlineData("<KestinInput>{keys:Fly,Fire}{values:<Axis><posKeyCode>J</posKeyCode></Axis>,<Axis><posKeyCode>K</posKeyCode><isMouseAxis>true</isMouseAxis></Axis>}</KestinInput>", "Space K", false)]
    [InlineData("<KestinInput>{keys:Jump}{values:<Axis><useDeviceAxis>true</useDeviceAxis></Axis>}</KestinInput>", "Space Mouse0", false)]
    [InlineData("<KestinInput>{keys:Jump}{values:<Axis><deviceAxis>Joy Axis 99</deviceAxis><useDeviceAxis>true</useDeviceAxis></Axis>}</KestinInput>", "Space Mouse0", false)]
    [InlineData("<KestinInput>{keys:Jump}{values:<Axis><posKeyCode>NoKey</posKeyCode></Axis>}</KestinInput>", "Space Mouse0", true)]
    [InlineData("<SomethingElse/>", "Space Mouse0", true)]
    [InlineData("<KestinInput>", "Space Mouse0", true)]
    [InlineData("", "Space Mouse0", true)]
    [InlineData(null, "Space Mouse0", false)]
    public void Old_foreign_and_damaged_files_leave_every_action_bound(string? file, string expected, bool isKept)
    {
        // Null stands for no file at all, the empty string for a file without content; only the
        // latter is put aside.
        if (file is not null)
            File.WriteAllText(GetFilePath(), Long(file), Encoding.Unicode);
        Start(defaults);
        Assert.Equal(expected, $"{GetInput(KeyBinds.Jump).PositiveLabel()} {GetInput(KeyBinds.Fire).PositiveLabel()}");
        // Two labels are compared above, but no action at all may be left without a binding.
        Assert.All(allInputs, action => Assert.True(HasInputBound(action)));
        Assert.Equal(isKept, File.Exists(GetFilePath() + ".backup"));
    }

    /// <summary>
    /// The label keeps the key's own name and adds the printed sign in brackets where it differs;
    /// the cap gives the sign alone. Letters are shown in capitals and a comma is spelt out, so M
    /// printed as ',' gives "M (Comma)" and "Comma". A digit counts as the same key, so Digit1 gets
    /// no brackets, yet its cap is "1".
    /// </summary>
    [Theory]
    // What a key says → how the options name it, and the signs in battle.
    [InlineData(KeyCode.Q, 'a', "Q (A)", "A")]
    [InlineData(KeyCode.Semicolon, 'm', "Semicolon (M)", "M")]
    [InlineData(KeyCode.M, ',', "M (Comma)", "Comma")]
    [InlineData(KeyCode.LeftBracket, 'ü', "LeftBracket (Ü)", "Ü")]
    [InlineData(KeyCode.BackQuote, '²', "BackQuote (²)", "²")]
    [InlineData(KeyCode.BackQuote, '`', "BackQuote", "BackQuote")]
    [InlineData(KeyCode.Digit1, '1', "Digit1", "1")]
    public void Keys_are_called_by_what_the_player_reads_on_them(KeyCode key, char printed, string label, string cap)
    {
        Start(defaults);
        Keyboard.Print(key, printed);
        BindPositiveKeyCode(KeyBinds.Jump, key);
        Assert.Equal((label, cap), (GetInput(KeyBinds.Jump).PositiveLabel(), GetInput(KeyBinds.Jump).KeyCap()));
    }

    [Fact]
    public void The_first_change_writes_the_file_in_its_exact_form()
    {
        Start(defaults);
        SaveConfiguration();
        // Saving without a change must not create a file.
        Assert.False(File.Exists(GetFilePath()));
        BindPositiveKeyCode(KeyBinds.Jump, KeyCode.J);
        SaveConfiguration();
        var bytes = File.ReadAllBytes(GetFilePath());
        // The byte order mark of little-endian UTF-16; it is cut off below because decoding would
        // keep it as a character.
        Assert.Equal([0xff, 0xfe], bytes[..2]);
        var text = Encoding.Unicode.GetString(bytes[2..]);
        Assert.StartsWith("<?xml version=\"1.0\" encoding=\"utf-16\"?><KestinInput xmlns:xsi=\"http://www.w3.org/2001/XMLSchema-instance\" xmlns:xsd=\"http://www.w3.org/2001/XMLSchema\"><dictionaryKeys><KeyBinds>Horizontal</KeyBinds><KeyBinds>Vertical</KeyBinds>", text);
        // An axis without a device axis has no deviceAxis element at all, while the mouse axis
        // below carries one.
        Assert.Contains("<dictionaryValues><Axis><posKeyCode>A</posKeyCode><negKeyCode>D</negKeyCode><useDeviceAxis>false</useDeviceAxis><invertDeviceAxis>false</invertDeviceAxis><applyDeadzone>false</applyDeadzone></Axis>", text);
        Assert.Contains("<posKeyCode>None</posKeyCode><negKeyCode>None</negKeyCode><deviceAxis>Mouse X</deviceAxis><useDeviceAxis>true</useDeviceAxis><invertDeviceAxis>true</invertDeviceAxis>", text);
        // Split yields one piece more than there are separators. Both counts must agree, since the
        // lists are paired by position.
        Assert.Equal((47, 47), (text.Split("</KeyBinds>").Length - 1, text.Split("</Axis>").Length - 1));
    }

    [Fact]
    public void Changed_bindings_are_there_after_the_next_start()
    {
        Start(defaults);
        BindDeviceAxis(KeyBinds.Vertical, "Joy Axis 4", invert: true);
        BindPositiveKeyCode(KeyBinds.AimX, KeyCode.J);
        SaveConfiguration();
        // Drops the running configuration, so the second Start has to take the bindings from the
        // file.
        instance = null;
        Start(defaults);
        // Inversion swaps the signs: the positive direction is now the minus side of the stick.
        Assert.Equal(("Joy Axis 4 -", "Joy Axis 4 +", "J"), (GetInput(KeyBinds.Vertical).PositiveLabel(), GetInput(KeyBinds.Vertical).NegativeLabel(), GetInput(KeyBinds.AimX).PositiveLabel()));
    }

    /// <summary>
    /// The limit belongs to the dead zone: 0.3 gives 0, while 0.31 passes unchanged and is not
    /// rescaled.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 0)]
    [InlineData(0.31f, 0.31f)]
    [InlineData(-0.31f, -0.31f)]
    public void A_stick_near_its_middle_counts_as_still(float stick, float expected)
    {
        Start(defaults);
        BindDeviceAxis(KeyBinds.Vertical, "Vertical Joy", invert: false);
        Frame(InputEvent.Pad(PadAxis.LeftY, stick));
        Assert.Equal(expected, GetAxis(KeyBinds.Vertical));
    }

    [Fact]
    public void Buttons_follow_the_positive_direction_and_change_once()
    {
        Start(defaults);
        Frame(InputEvent.Down(KeyCode.W));
        Assert.Equal("held down", State(KeyBinds.Vertical));
        Frame(InputEvent.Down(KeyCode.S));
        // Opposite keys cancel out to 0, and leaving the positive side counts as letting the
        // button go.
        Assert.Equal((0, "up"), (GetAxis(KeyBinds.Vertical), State(KeyBinds.Vertical)));
        Frame(InputEvent.Up(KeyCode.W));
        // The axis is at -1, yet no button is held, and "up" is not reported a second time.
        Assert.Equal((-1, ""), (GetAxis(KeyBinds.Vertical), State(KeyBinds.Vertical)));
        Frame(InputEvent.Down(KeyCode.Digit1));
        Assert.Equal(1, GetAxis(KeyBinds.Weapon1));
        // Takes effect at once, without a new frame, though the key is still held.
        ignoreNumberRowBinds = true;
        Assert.Equal(0, GetAxis(KeyBinds.Weapon1));
    }

    [Fact]
    public void The_wheel_changes_weapons_only_while_scrolling_is_allowed()
    {
        Start(defaults);
        Frame(InputEvent.Wheel(new(0, -1)));
        // Scrolling is off after Start, so this notch is lost.
        Assert.Equal("", State(KeyBinds.NextWeapon));
        SetScrollEnabled(true);
        Frame(InputEvent.Wheel(new(0, -1)));
        Assert.Equal("held down", State(KeyBinds.NextWeapon));
        Assert.Equal("", State(KeyBinds.PreviousWeapon));
    }

    /// <summary>
    /// Update comes last, because it works on the input that the frame has just taken in.
    /// </summary>
    private static void Frame(InputEvent happened)
    {
        Input.Push(happened);
        Loop.Frame(0.01);
        Update();
    }

    /// <summary>
    /// Gives "held down" for a fresh press and an empty string when nothing applies.
    /// </summary>
    private static string State(KeyBinds action) =>
        string.Join(' ', new[] { GetButton(action) ? "held" : "", GetButtonDown(action) ? "down" : "", GetButtonUp(action) ? "up" : "" }.Where(word => word != ""));

    /// <summary>Writes out the short forms of the two lists.</summary>
    private static string Long(string file)
    {
        // The lazy match stops at the first closing brace, so each list ends where its own short
        // form does.
        file = System.Text.RegularExpressions.Regex.Replace(file, @"\{keys:(.*?)\}", match => $"<dictionaryKeys>{string.Concat(match.Groups[1].Value.Split(',').Select(key => $"<KeyBinds>{key}</KeyBinds>"))}</dictionaryKeys>");
        // Commas only separate the axes here and are dropped, so no value may contain one.
        return System.Text.RegularExpressions.Regex.Replace(file, @"\{values:(.*?)\}", match => $"<dictionaryValues>{match.Groups[1].Value.Replace(",", "")}</dictionaryValues>");
    }
}
