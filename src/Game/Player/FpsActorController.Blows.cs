namespace Game;

/// <summary>Lets the player feel, see and hear shots and blasts around him.</summary>
public sealed partial class FpsActorController
{
    public AudioSource? bulletFlybySource, earRinging;
    public AudioClip[] bulletFlybyClips = [];
    private TimedAction blackoutAction = new(0.2f), underFireAction = new(4);

    /// <summary>Whether the player was hit a moment ago, or a shot went past him.</summary>
    public bool IsUnderFire() => !underFireAction.TrueDone();

    public override void ReceivedDamage(bool friendlyFire, float damage, float balanceDamage, Vector3 point, Vector3 direction, Vector3 force)
    {
        if (balanceDamage > 5)
            fpParent.ApplyScreenshake(balanceDamage / 6, (int)MathF.Ceiling(balanceDamage / 20));
        if (damage > 5)     // uses the game's dice, because it moves the player's aim
            fpParent.KickCamera(new Vector3(Dice.Game.Range(5f, 10f), Dice.Game.Range(-10f, 10f), Dice.Game.Range(-5f, 5f)));
        if (balanceDamage > 50)
            Deafen();
        ShowDamageFrom(-direction, damage < balanceDamage && damage < 2);
    }

    public override void OnVehicleWasDamaged(Actor? source, float damage)
    {
        if (damage <= 5 || !source)
            return;
        var from = actor.seat is { IsAlive: true, vehicle.IsAlive: true } seat ? seat.vehicle.Transform.Position : actor.CenterPosition();
        ShowDamageFrom(source.Position() - from, onlyBalanceDamage: false);
    }

    private void ShowDamageFrom(Vector3 way, bool onlyBalanceDamage)
    {
        underFireAction.Start();
        if (!IngameUi.instance || GetActiveCamera() is not { IsAlive: true } camera)
            return;
        var seen = camera.Transform.ToLocalDirection(way);
        IngameUi.instance.ShowDamageIndicator(MathF.Atan2(seen.Z, seen.X) * Maths.RadiansToDegrees - 90, onlyBalanceDamage);
    }

    public void Deafen()
    {
        if (GameManager.gameOver)
            return;
        Mix("Deaf", 0.7f);
        if (earRinging)
            earRinging.Play();
        Cancel(nameof(Undeafen));
        Schedule(nameof(Undeafen), Undeafen, 5);
    }

    private void Undeafen() => place.MixSounds(actor.seat, 8);

    /// <summary>Darkens the view through a scope for a moment, until the eye has found it.</summary>
    public void ScopeBlackout() => blackoutAction.Start();

    private void ShowBlackout()
    {
        if (IngameUi.instance)
            IngameUi.instance.ShowBlackout(blackoutAction.TrueDone() ? 0 : 1 - blackoutAction.Ratio());
    }

    /// <summary>Plays the sound of a shot that flies past the player, who counts as under fire for a while.</summary>
    /// <param name="sound">The recordings to play instead of a bullet's; empty for a bullet.</param>
    public void BulletFlyby(Vector3 position, float pitch, string sound = "")
    {
        underFireAction.Start();
        if (!bulletFlybySource || bulletFlybyClips.Length == 0)
            return;
        bulletFlybySource.Transform.Position = position;
        bulletFlybySource.Pitch = pitch;
        bulletFlybySource.PlayOneShot(sound.Length > 0 ? SoundTakes.Of(sound).Next() : Dice.Show.Pick(bulletFlybyClips));
    }

    private static void PlayLowHealthMusic()
    {
        var hub = RunForever.ins;
        hub.Run(hub.XueLiangJGTime());
        MusicCollider.ChangeBgm(MusicPlayer.Danger, hub.XueLiangTime);
        hub.XueLiangTime = (hub.XueLiangTime + 1) % 2;
    }
}
