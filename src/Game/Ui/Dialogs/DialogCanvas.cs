/*
 * Drives a scripted conversation from its first line to its end. StartDialog resets the state and
 * calls NextLine, which applies a line's poses, text, effect and sound. OnFrame then checks each
 * frame whether the line's trigger has come, and TryNextLine moves on once printing and the
 * minimum time are over. The inherited printer types the text and calls OnPrintDone, which lets
 * the speaker's mouth rest. After the last line EndDialog clears the state, and OnFrame does
 * nothing until another StartDialog.
 */
namespace Game;

/// <summary>Plays a conversation that covers the whole screen. Each line says who speaks, in which pose, and what starts the next line.</summary>
public sealed partial class DialogCanvas : DialogPlayerBase
{
    public const int TEXT_LINES = 3;

    public static DialogCanvas? instance;

    /// <summary>All speakers. The first one speaks until a line names another.</summary>
    public BaseDialogActor[] actors = [];
    public SceneObject? dialogPanel;
    public Text? characterText, dialogText;
    /// <summary>The conversation that starts automatically; null if another component starts one.</summary>
    public Conversation? dialog;
    public int startLineIndex;
    public bool quitToMenuWhenDone;
    /// <summary>
    /// Advance events are counted, not flagged, so one that arrives while a line is still being
    /// typed waits until that line can end.
    /// </summary>
    [State] public int animationAdvanceEvents, lineIndex;
    [State] public BaseDialogActor? lineActor;
    [State] public Conversation.DialogLine? currentLine;
    private float currentLineStartTime;
    private string currentLineCumulativeString = "";
    /// <summary>
    /// Length of the words shown so far, with inserted line breaks; a line that follows them starts
    /// typing at this index.
    /// </summary>
    private int currentFormattedLineLength;

    public bool HasDialog() => dialog;
    public void QueueAnimationAdvanceEvent() => animationAdvanceEvents++;

    public void StartDialog(Conversation played)
    {
        dialog = played;
        animationAdvanceEvents = 0;
        // NextLine increments first, so a start index of 0 is stored as -1 and becomes 0 there.
        lineIndex = startLineIndex - 1;
        SetLineActor(actors[0]);
        // The databases must be ready and handed to the actors before NextLine, since the first
        // line may already trigger poses.
        foreach (var database in played.spriteDatabases)
            database.InitializeRuntimeData();
        foreach (var painted in actors.OfType<SpriteDialogActor>())
            painted.SetActiveDatabases(played.spriteDatabases);
        NextLine();
    }

    public void SetLineActor(BaseDialogActor? actor)
    {
        lineActor = actor;
        blipSound = actor ? actor.blipSound : null;
    }

    /// <summary>Goes on to the next line. False while somebody is still speaking, or the line has not been shown long enough.</summary>
    public bool TryNextLine()
    {
        // With a delay of 0 the comparison still refuses in the frame in which the line began,
        // because no time has passed.
        if (isPrintingText || currentLine is null || Clock.Time - currentLineStartTime <= currentLine.nextLineDelay)
            return false;
        if (lineActor)
            lineActor.StopTalking();
        NextLine();
        return true;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Widgets.Fill(this);
    }

    protected override void OnEnabled() => instance = this;

    protected override void OnDisabled()
    {
        // Another canvas may have registered itself meanwhile; its reference must survive.
        if (ReferenceEquals(instance, this))
            instance = null;
    }

    protected override void OnStarted()
    {
        // The size comes first because line breaks are measured with it as soon as the first line
        // is printed.
        SetFontSize(dialogText!, TEXT_LINES);
        if (dialog)
            StartDialog(dialog);
        PrepareEffects();
    }

    protected override void OnFrame()
    {
        if (!dialog || currentLine is null)
            return;
        var isWanted = currentLine.nextLineTrigger switch
        {
            Conversation.DialogLine.NextLineTrigger.PlayerInput => GetNextLineInput(),
            Conversation.DialogLine.NextLineTrigger.AnimationTriggered => animationAdvanceEvents > 0,
            _ => true,
        };
        // Read before TryNextLine, which replaces currentLine; an event is used up only if the
        // line really advanced.
        var isFilm = currentLine.nextLineTrigger == Conversation.DialogLine.NextLineTrigger.AnimationTriggered;
        if (isWanted && TryNextLine() && isFilm)
            animationAdvanceEvents--;
        if (lineActor)
            lineActor.forceMouthIdle = !isPrintingNormalCharacter;
        ShowEffect();
    }

    protected override void OnPrintDone()
    {
        var speaker = Speaker;
        if (!speaker)
            return;
        SetLineActor(speaker);
        speaker.StopTalking();
    }

    private BaseDialogActor? Speaker => currentLine is { } line ? actors.ElementAtOrDefault(line.actorIndex) : null;

    private void NextLine()
    {
        lineIndex++;
        currentLineStartTime = Clock.Time;
        if (lineIndex >= dialog!.lines.Count)
        {
            EndDialog();
            return;
        }
        var line = currentLine = dialog.lines[lineIndex];
        foreach (var action in line.actorActions)
            actors[action.actorIndex].TriggerPose(action.actionName);
        // A line without the panel leaves the collected text alone, so a later line can still
        // continue it.
        dialogPanel!.SetActive(line.showDialogPanel);
        if (line.showDialogPanel)
            PrintCurrentLineText(line);
        StartEffect(line.effect);
        if (line.sound is not null)
            Play(line.sound);
    }

    private void PrintCurrentLineText(Conversation.DialogLine line)
    {
        if (line.character.Length > 0)
            characterText!.Value = multiLangConst.GetValue(line.character);
        // If "Wait. " is shown and "Go!" follows, the whole "Wait. Go!" is formatted again, but
        // typing starts at index 6.
        var start = line.clearText ? 0 : currentFormattedLineLength;
        currentLineCumulativeString = (line.clearText ? "" : currentLineCumulativeString) + multiLangConst.GetValue(line.text);
        var formatted = FormatLineText(currentLineCumulativeString, dialogText!);
        currentFormattedLineLength = formatted.Length;
        // The printer writes nothing for an empty text, so the old words are removed here.
        dialogText!.Value = "";
        var speaker = Speaker;
        if (speaker)
        {
            // Sets the voice too, so it must precede the printing.
            SetLineActor(speaker);
            speaker.StartTalking();
        }
        StartPrinting(dialogText, formatted, start, canFastForward: true);
    }

    private void EndDialog()
    {
        (dialog, currentLine, lineActor) = (null, null, null);
        if (quitToMenuWhenDone)
            GameManager.ReturnToMenu();
    }
}
