namespace Game;

/// <summary>What is heard of his movements.</summary>
public partial class Actor
{
    /// <summary>Metres beyond which nobody hears a step or a rustle.</summary>
    private const float EARSHOT = 45;
    private const float GRIP = 0.9f, CORPSE_FALL_TIME = 0.35f, STROKE_SPEED = 1;

    /// <summary>The player hears his own body as near as his steps; others are heard where they speak.</summary>
    public AudioSource? bodySounds;
    /// <summary>The wind in the canopy, for him who hangs on it.</summary>
    public AudioSource? parachuteSound;
    private TimedAction strokeAction = new(1.1f);

    private bool IsInEarshot => !aiControlled || Vector3.DistanceSquared(GameManager.GetPlayerCameraPosition(), cachedPosition) < EARSHOT * EARSHOT;

    /// <param name="movement">Its recordings, as for <see cref="SoundTakes"/>.</param>
    private void Hear(string movement) => Hear(bodySounds ? bodySounds : audioSource, movement);

    /// <summary>With his voice.</summary>
    internal void Utter(string sound) => Hear(audioSource, sound);

    private void Hear(AudioSource? source, string sound)
    {
        if (source && IsInEarshot)
            source.PlayOneShot(SoundTakes.Of(sound).Next());
    }

    /// <summary>Null in the air and in vehicles.</summary>
    internal Impacts.Surface? SurfaceBelow() => !seat && FindGroundBelow(Position(), out var ground) ? Impacts.SurfaceAt(ground) : null;

    private void HearFall()
    {
        if (!immersedInWater)
            Hear("sounds/body/fall");
    }

    private void HearStroke()
    {
        if (fallenOver || !strokeAction.TrueDone() || cachedVelocity.ToGround().LengthSquared() < STROKE_SPEED * STROKE_SPEED)
            return;
        strokeAction.Start();
        Hear("sounds/body/swim");
    }

    /// <summary>A hand and a foot on the next rung.</summary>
    private void HearGrip(float heightBefore)
    {
        if ((int)(heightBefore / GRIP) != (int)(ladderHeight / GRIP))
            Hear("sounds/body/climb");
    }
}
