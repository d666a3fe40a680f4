using System.Text;

namespace Game;

/// <summary>Writes what somebody says, letter by letter and with the sound of his voice, and pauses at the end of each sentence.</summary>
public abstract class DialogPlayerBase : Component
{
    public const float PRINT_START_DURATION = 0.1f, PRINT_CHARACTER_DURATION = 0.03f, PRINT_SEPARATOR_DURATION = 0.5f, PRINT_FAST_FORWARD_DURATION = 0.001f,
        BLIP_COOLDOWN_MIN = 0.03f, BLIP_COOLDOWN_MAX = 0.06f, BASE_FONT_SIZE = 20;
    /// <summary>The range of the voice's pitch. Each syllable gets a different one: otherwise a single clip would not sound like speech.</summary>
    private const float LOWEST_BLIP = 0.88f, HIGHEST_BLIP = 1.12f;

    public AudioClip? blipSound;
    [State] public bool isPrintingText, isPrintingNormalCharacter;
    private AudioSource? audioSource;
    /// <summary>Plays the recording that belongs to a line. It is separate from the voice, whose pitch changes.</summary>
    private AudioSource? lineSource;
    private Routine? printTextCoroutine;

    protected override void OnCreated() => audioSource = Get<AudioSource>();

    public void StartPrinting(Text target, string? text, int startIndex, bool canFastForward)
    {
        Stop(printTextCoroutine);
        printTextCoroutine = Run(Print(target, text ?? "", startIndex, canFastForward));
    }

    protected void StopPrinting()
    {
        Stop(printTextCoroutine);
        isPrintingText = isPrintingNormalCharacter = false;
    }

    protected virtual void OnPrintDone() { }

    protected virtual void OnPlayBlipSound()
    {
        if (!audioSource)
            return;
        audioSource.Pitch = Dice.Show.Range(LOWEST_BLIP, HIGHEST_BLIP);
        audioSource.PlayOneShot(blipSound);
    }

    protected void Play(AudioClip sound)
    {
        if (!audioSource)
            return;
        if (!lineSource)
            lineSource = Object.Add(new AudioSource { PlayOnAwake = false, SpatialBlend = audioSource.SpatialBlend, Volume = audioSource.Volume, Output = audioSource.Output });
        lineSource.PlayOneShot(sound);
    }

    /// <summary>Makes the font as large as possible while this many lines still fit into the widget.</summary>
    public static void SetFontSize(Text target, int textLines)
    {
        var shown = target.Value;
        (target.Size, target.Value) = (BASE_FONT_SIZE, "|");
        var height = target.PreferredHeight;
        (target.Size, target.Value) = (MathF.Floor(target.RectTransform.Size.Y / textLines * (BASE_FONT_SIZE / height)), shown);
    }

    /// <summary>
    /// Inserts the line breaks that the complete text will have, so that no word jumps to the next line while it is being written.
    /// </summary>
    /// <param name="text">"\n" begins a new line.</param>
    public static string FormatLineText(string text, Text field)
    {
        var broken = new StringBuilder(text.Replace(@"\n", "\n", StringComparison.Ordinal));
        var shown = field.Value;
        field.Value = broken.ToString();
        var added = 0;
        foreach (var line in field.Lines.Skip(1))
        {
            var start = line.FirstCharacter + added;
            if (broken[start - 1] is not (' ' or '\n'))
            {
                broken.Insert(start++, '\n');      // between two Chinese characters no blank can become the break
                added++;
            }
            broken[start - 1] = '\n';
        }
        field.Value = shown;
        return broken.ToString();
    }

    public static bool GetNextLineInput() => !OpenScreens.Front && (Input.IsPressed(KeyCode.Space) || Input.IsPressed(KeyCode.Return) || Input.IsPressed(KeyCode.Mouse0));
    public static bool GetFastForwardKey() => Input.IsHeld(KeyCode.LeftShift);

    /// <summary>Whether a character ends a sentence, in English or Chinese.</summary>
    public static bool IsSeparator(char character) => character is '.' or '!' or '?' or '。' or '！' or '？';
    /// <summary>Whether a character belongs to the markup of the text. Such characters make no sound and take no time.</summary>
    public static bool IsMetaCharacter(char character) => character is '<' or '>' or '\\';

    private IEnumerator<Wait> Print(Text target, string text, int startIndex, bool canFastForward)
    {
        if (text.Length > 0)
        {
            target.Value = text[..Math.Min(startIndex + 1, text.Length)];
            isPrintingText = true;
            yield return Wait.Seconds(PRINT_START_DURATION);
        }
        var blipCooldown = new TimedAction(0);
        for (var i = startIndex; i < text.Length; i++)
        {
            var character = text[i];
            target.Value = text[..(i + 1)];
            isPrintingNormalCharacter = !IsSeparator(character) && !IsMetaCharacter(character);
            if (isPrintingNormalCharacter && blipCooldown.TrueDone())
            {
                blipCooldown.StartLifetime(Dice.Show.Range(BLIP_COOLDOWN_MIN, BLIP_COOLDOWN_MAX));
                OnPlayBlipSound();
            }
            if (!IsMetaCharacter(character))
                yield return Wait.Seconds(canFastForward && GetFastForwardKey() ? PRINT_FAST_FORWARD_DURATION : IsSeparator(character) ? PRINT_SEPARATOR_DURATION : PRINT_CHARACTER_DURATION);
        }
        isPrintingText = false;
        OnPrintDone();
    }
}
