/*
 * Takes the saucer from its last hit to its removal. Damage calls Die, which marks it dead, starts
 * two timers and hands the body over to physics. From then on OnFrame calls FallApart in each
 * frame, which drives the glow and the shake until the longer timer ends and the object is
 * destroyed.
 */
namespace Game;

/// <summary>How the flying saucer explodes and falls when it was shot down.</summary>
public sealed partial class Ufo
{
    private const float EXPLOSION_SOUND_DELAY = 1.5f, DEATH_SHAKE = 10;
    private const int DEATH_SHAKES = 8;

    private Material? explosionMaterial;
    private bool triggeredShake;
    private TimedAction deathExplosionAction = new(6), triggerShakeAction = new(3);

    private void Die()
    {
        dead = true;
        if (explosionParticles)
            explosionParticles.Play();
        triggerShakeAction.Start();
        deathExplosionAction.Start();
        if (GetInChildren<SimpleClipPlayer>() is { IsAlive: true } parts)
            parts.Play("Ufo Explosion");
        foreach (var part in deactivateOnDeath)
            part.SetActive(false);
        if (Get<Rigidbody>() is { IsAlive: true } body)
        {
            // A kinematic body does not react to forces, so this must come before the torque that
            // sets it tumbling.
            body.IsKinematic = false;
            body.AddTorque(Dice.Game.InsideSphere, ForceMode.VelocityChange);
        }
        if (Get<AudioSource>() is { IsAlive: true } audio)
        {
            audio.Stop();
            (audio.Clip, audio.Loop) = (explosionClip, false);
            Schedule("Explosion sound", () => audio.Play(), EXPLOSION_SOUND_DELAY);
        }
        // Headquarters have seen the saucer come down, and will call after the battle.
        GameManager.triggeredUfo = true;
        MatchEvents.Raise(new SecretFound("ufo"));
    }

    private void FallApart()
    {
        // Half a sine wave: the opacity is 0 at ratio 0, 1 at ratio 0.5 and 0 again at ratio 1.
        explosionMaterial?.SetColor("_TintColor", new Color(0.6f, 0.6f, 1, MathF.Sin(MathF.PI * deathExplosionAction.Ratio())));
        // The flag limits this to one shake, since the timer stays done in later frames.
        if (!triggeredShake && triggerShakeAction.Done())
        {
            triggeredShake = true;
            PlayerFpParent.ShakePlayer(DEATH_SHAKE, DEATH_SHAKES);
        }
        if (deathExplosionAction.TrueDone())
            Object.Destroy();
    }
}
