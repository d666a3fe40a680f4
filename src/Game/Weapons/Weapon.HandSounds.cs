namespace Game;

/// <summary>
/// The sounds that the player's hands make with the weapon. Most of them are started by the weapon's animations, which know when a magazine
/// clicks home.
/// </summary>
public partial class Weapon
{
    private const string DRY = "sounds/hands/dry", AIM = "sounds/hands/aim", FIRE_MODE = "sounds/hands/fire-mode";
    private TimedAction casingFall = new(0.6f);

    [AnimationEvent] private void MagazineOut() => Hear("sounds/hands/magazine-out");
    [AnimationEvent] private void MagazineIn() => Hear("sounds/hands/magazine-in");
    [AnimationEvent] private void PullBolt() => Hear("sounds/hands/bolt");
    [AnimationEvent] private void Pump() => Hear("sounds/hands/pump");
    [AnimationEvent] private void PushShell() => Hear("sounds/hands/shell");
    [AnimationEvent] private void LayBelt() => Hear("sounds/hands/belt");
    [AnimationEvent] private void Lid() => Hear("sounds/hands/lid");
    [AnimationEvent] private void PullPin() => Hear("sounds/hands/pin");
    [AnimationEvent] private void Rustle() => Hear("sounds/hands/rustle");
    [AnimationEvent] private void Fling() => Hear("sounds/hands/throw");
    [AnimationEvent] private void Swoosh() => Hear("sounds/hands/swing");
    [AnimationEvent] private void FireMode() => Hear(FIRE_MODE);

    /// <summary>Plays the sound of a cartridge case that falls on hard ground. In a burst one sound at a time is enough.</summary>
    private void HearCasing()
    {
        var isLongAgo = casingFall.Remaining() < -0.2f;      // the player has put the weapon away since
        if (!isLongAgo && user && user.SurfaceBelow() is { isHard: true })
            Hear("sounds/hands/casing");
    }

    private void Hear(string hands)
    {
        if (UserIsPlayer() && (reloadAudio ? reloadAudio : unholsterAudio) is { IsAlive: true } voice)
            voice.PlayOneShot(SoundTakes.Of(hands).Next());
    }
}
