namespace Game;

/// <summary>
/// Puts its level under air raids: after a quiet start a siren sounds again and again, and while it does, rockets fall out of the sky on
/// the one of <see cref="AllPoint"/> that is nearest to the player. Whoever knows these points stays away from them.
/// </summary>
public sealed class BombMangger : Component
{
    private const float QUIET_TIME = 150, CYCLE_TIME = 150, SIREN_TIME = 90, WARNING_TIME = 30, BOMB_INTERVAL = 5;
    private const float BOMB_HEIGHT = 30, LAUNCHER_TIME = 2, WHISTLE_TIME = 2.5f;

    /// <summary>The points where bombs can fall.</summary>
    public SceneObject[] AllPoint = [];
    /// <summary>Template of the weapon that fires the bombs, along its own axis. Each bomb gets a new copy of it.</summary>
    public SceneObject? RpgP;
    /// <summary>Source of the siren.</summary>
    public AudioSource? _AP;
    /// <summary>Source of the whistle that is heard where the next bomb will strike.</summary>
    public AudioSource? whistle;

    /// <summary>Number of bombs so far.</summary>
    [State] public int Num;

    protected override void OnStarted() => Run(Raids());

    protected override void OnDestroyed() => LetLaunchersFire(false);

    private IEnumerator<Wait> Raids()
    {
        yield return Wait.Seconds(QUIET_TIME);
        while (true)
        {
            Log.Info("空袭逻辑开始");
            var start = Clock.Time;
            Log.Info("开始播放音效");
            if (_AP)
                _AP.Play();
            yield return Wait.Seconds(WARNING_TIME - WHISTLE_TIME);
            Log.Info("开始可以轰炸");
            for (var due = start + WARNING_TIME; due < start + SIREN_TIME; due += BOMB_INTERVAL)
            {
                yield return Wait.Seconds(due - WHISTLE_TIME - Clock.Time);
                Whistle();
                yield return Wait.Seconds(due - Clock.Time);
                Log.Info("可以轰炸");
                DropBomb();
            }
            yield return Wait.Seconds(start + SIREN_TIME - Clock.Time);
            Log.Info("结束音效");
            Log.Info("进来没");
            if (_AP)
                _AP.Stop();
            LetLaunchersFire(false);
            yield return Wait.Seconds(start + CYCLE_TIME - Clock.Time);
        }
    }

    private void Whistle()
    {
        if (!whistle || NearestPoint() is not { IsAlive: true } target)
            return;
        whistle.Transform.Position = target.Transform.Position;
        whistle.Play();
    }

    private void DropBomb()
    {
        if (!RpgP || NearestPoint() is not { IsAlive: true } target)
            return;
        Num++;
        Log.Info($"轰炸Time=={Num}");
        var launcher = RpgP.Copy(Object, target.Transform.Position + BOMB_HEIGHT * Vector3.UnitY, Maths.FromAngles(90, 0, 0));
        LetLaunchersFire(true);
        launcher.Get<Weapon>()!.Fire(FpsActorController.instance!.FacingDirection(), useMuzzleDirection: true, ISFire: true);
        OverlayUi.ShowOverlayText(GameManager.Localized("小心空襲！", "Watch out for air raids！"), 3, IsADdd: true);
        Run(Remove(launcher));
    }

    private static IEnumerator<Wait> Remove(SceneObject launcher)
    {
        yield return Wait.Seconds(LAUNCHER_TIME);
        launcher.DestroyNow();
    }

    /// <summary>The point nearest to the player, or to the camera of somebody who only watches; null once the match is over.</summary>
    private SceneObject? NearestPoint()
    {
        if (GameManager.gameOver || !FpsActorController.instance)
            return null;
        var place = GameManager.IsSpectating() ? GameManager.GetPlayerCameraPosition() : FpsActorController.instance.Transform.Position;
        return AllPoint.MinBy(point => Vector3.DistanceSquared(point.Transform.Position, place));
    }

    private static void LetLaunchersFire(bool value)
    {
        if (RunForever.ins)
            RunForever.ins.IsZDShot = value;
    }
}
