namespace Engine;

/// <summary>
/// A clip that is being played. The game counts its time itself, so that "is it still playing" has the same answer with and without a sound
/// device. The device plays it only while it can be heard.
/// </summary>
internal sealed class Voice
{
    public AudioSource Source = null!;
    public AudioClip Clip = null!;
    /// <summary>How many seconds of the clip have been played; below 0 while the sound is still on its way to the listener.</summary>
    public double Time;
    public float Scale;
    public bool Loops;
    public bool Paused;
    public bool Ended;

    /// <summary>
    /// How many seconds late the listener hears a loop of shots from far away (see <see cref="AudioSource.IsRow"/>), and, once it has
    /// stopped, how many seconds remain until he hears its end.
    /// </summary>
    public float Lag, EndsIn;
    public bool IsLeaving;
    public float Volume;

    /// <summary>How far the voice has faded in, 0 to 1, and by how much that changes in a second.</summary>
    public float Level, Change;

    public float Gain, Pitch, Treble;
    public Vector3 Place;       // direction from the listener, in his own space
    public float Spread;
    /// <summary>
    /// Distance to the listener in metres in the last frame, negative before the first one; and the speed at which the source approaches him,
    /// in metres a second.
    /// </summary>
    public float Distance, Approach;
    public int Slot = -1;       // number of the device's source that plays the sound, −1 while it is not heard
}
