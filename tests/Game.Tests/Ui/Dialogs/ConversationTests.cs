/*
 * Checks how a conversation moves from line to line on the dialog canvas: by a key, after a delay,
 * or on an event from an animation. Play puts the lines into a new Conversation, hands it to the
 * canvas and lets three frames pass; the tests then press keys or wait, and read the line index,
 * the text and the actors.
 */
using static Game.Conversation;

namespace Game.Tests;

public class ConversationTests : GameScreen
{
    private readonly DialogCanvas canvas;

    public ConversationTests() => canvas = Content.Load<Template>("screens/dialog")!.Make().Get<DialogCanvas>()!;

    [Fact]
    public void A_line_waits_for_its_key_until_it_is_said()
    {
        Play(new() { character = "A", text = "One" }, new() { text = " two", clearText = false, actorIndex = 1 }, new() { showDialogPanel = false });
        // The first line is still being said, so this key is lost; the same key thirty frames
        // later moves on.
        Press(KeyCode.Space);
        Assert.Equal(0, canvas.lineIndex);
        Frames(30);
        Press(KeyCode.Space);
        Assert.Equal((1, canvas.actors[1], true), (canvas.lineIndex, canvas.lineActor, canvas.actors[1].IsTalking()));
        Assert.StartsWith("One", canvas.dialogText!.Value);
        Frames(60);
        // The second line does not clear the text and names no character, so it is added to "One"
        // and the name A stays.
        Assert.Equal(("One two", "A", false), (canvas.dialogText.Value, canvas.characterText!.Value, canvas.actors[1].IsTalking()));
        Press(KeyCode.Return);
        Assert.False(canvas.dialogPanel!.IsActive);
        Press(KeyCode.Mouse0);
        Assert.False(canvas.HasDialog());
    }

    [Fact]
    public void Films_and_time_go_on_by_themselves()
    {
        Play(new() { showDialogPanel = false, nextLineTrigger = DialogLine.NextLineTrigger.Automatic, nextLineDelay = 0.5f },
            new() { showDialogPanel = false, nextLineTrigger = DialogLine.NextLineTrigger.AnimationTriggered },
            new() { showDialogPanel = false, nextLineTrigger = DialogLine.NextLineTrigger.AnimationTriggered, effect = DialogLine.Effect.FadeOut });
        Frames(25);
        Assert.Equal(0, canvas.lineIndex);
        Frames(10);
        Assert.Equal(1, canvas.lineIndex);
        // A single event moves a single line: it is used up on the second, so the third, which
        // waits for the same kind, stays while its fade runs to full.
        new SceneObject("film").Add<DialogAnimationEventListener>().AdvanceDialog();
        Frames(125);
        Assert.Equal((2, 0, 1), (canvas.lineIndex, canvas.animationAdvanceEvents, canvas.effectImage!.Color.A));
    }

    private void Play(params DialogLine[] lines)
    {
        var played = new SceneObject("talk").Add<Conversation>();
        played.lines = [.. lines];
        canvas.dialog = played;
        Frames(3);
    }
}
