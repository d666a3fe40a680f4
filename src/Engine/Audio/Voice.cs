namespace Engine;

/// <summary>
/// One playing of one clip. Its time runs by the game's clock, so that "is it still playing" has the same answer with and
/// without a sound device; a place in the device it holds only while it can be heard.
/// </summary>
internal sealed class Voice
{
    public AudioSource Source = null!;
    public AudioClip Clip = null!;
    /// <summary>Seconds into the clip; negative while the sound is still on its way.</summary>
    public double Time;
    public float Scale;
    public bool Loops;
    public bool Paused;
    public bool Ended;

    /// <summary>A row of shots from afar: seconds by which all of it is heard late, and those until its end arrives once it has stopped.</summary>
    public float Lag, EndsIn;
    public bool IsLeaving;
    public float Volume;

    /// <summary>Where a cross-fade stands, 0 to 1, and what it gains in a second.</summary>
    public float Level, Change;

    public float Gain, Pitch, Treble;
    public Vector3 Place;       // seen from the listener
    public float Spread;
    /// <summary>Metres to the listener at the last look, below 0 before the first, and those by which it comes nearer in a second.</summary>
    public float Distance, Approach;
    public int Slot = -1;       // place in the device
}
