namespace Game;

/// <summary>An advertisement that can be shown once, and reports what happens to it.</summary>
public abstract class SdkAd
{
    public enum Event { Paid, Impression, Clicked, Opened, Closed, ShowFailed, Earned }

    /// <summary>
    /// Raised when the advertisement was shown, clicked, closed and the like. The text says what was paid or earned, or why it could not be
    /// shown.
    /// </summary>
    public event Action<Event, string>? Told;

    public abstract bool CanShow { get; }
    /// <summary>What the network says about the advertisement, for the log.</summary>
    public virtual string Response => "";

    public abstract void Show();
    public abstract void Destroy();

    protected void Tell(Event happened, string text = "") => Told?.Invoke(happened, text);
}
