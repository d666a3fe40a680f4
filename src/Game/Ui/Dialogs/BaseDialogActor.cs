namespace Game;

/// <summary>
/// Base of the speakers in a conversation. A speaker's mouth moves in words, and rests between them and wherever the text pauses.
/// </summary>
public abstract class BaseDialogActor : Component
{
    public const float PAUSE_BETWEEN_TALK_FRAMES = 0.1f, PAUSE_BETWEEN_WORDS = 0.2f;
    public const int MIN_FRAMES_PER_WORD = 3, MAX_FRAMES_PER_WORD = 7;

    /// <summary>One syllable of the speaker's voice.</summary>
    public AudioClip? blipSound;
    [State] public bool forceMouthIdle;
    private Routine? talkCoroutine;

    public void StartTalking()
    {
        StopTalking();
        forceMouthIdle = false;
        talkCoroutine = Run(Talk());
    }

    public void StopTalking()
    {
        Stop(talkCoroutine);
        talkCoroutine = null;
        SetMouthIdleFrame();
    }

    public bool IsTalking() => talkCoroutine is not null;

    public virtual void NextTalkFrame() { }
    public virtual void SetMouthIdleFrame() { }
    public virtual void Blink() { }
    public virtual void TriggerPose(string name) => SetMouthIdleFrame();

    private IEnumerator<Wait> Talk()
    {
        while (true)
        {
            while (forceMouthIdle)
                yield return Wait.Seconds(PAUSE_BETWEEN_TALK_FRAMES);
            for (var left = Dice.Show.Range(MIN_FRAMES_PER_WORD, MAX_FRAMES_PER_WORD); left > 0; left--)
            {
                NextTalkFrame();
                yield return Wait.Seconds(PAUSE_BETWEEN_TALK_FRAMES);
            }
            SetMouthIdleFrame();
            yield return Wait.Seconds(PAUSE_BETWEEN_WORDS);
        }
    }
}
