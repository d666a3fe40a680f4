namespace Game;

/// <summary>An altar that gives something to whoever steps onto it: bandages, rounds, or skeletons that rise around him.</summary>
public sealed class SkeletonAltar : Component
{
    private const float REACH = 1.5f, HEIGHT = 2;

    /// <summary>How many altars have been used in this match.</summary>
    public static int used;

    /// <summary>Where somebody has to stand to use the altar. Its light goes out when the altar was used.</summary>
    public Transform? trigger;
    /// <summary>Where the altar's gift appears.</summary>
    public Transform? spawnTransform;
    public SceneObject? ammoPrefab, healthPrefab;

    protected override void OnFrame()
    {
        foreach (var actor in ActorManager.AliveActorsOnTeam(SpookOpsMode.PLAYER_TEAM))
        {
            var way = actor.Position() - trigger!.Position;
            if (MathF.Abs(way.Y) >= HEIGHT || way.ToGround().Length() >= REACH)
                continue;
            Trigger();
            return;
        }
    }

    public void Trigger()
    {
        Enabled = false;
        trigger!.Object.SetActive(false);
        used++;
        var mode = (SpookOpsMode)GameModeBase.instance!;
        switch (Dice.Game.Range(0, mode.TakeFavor() ? 2 : 3))
        {
            case 0: Give(healthPrefab!); break;
            case 1: Give(ammoPrefab!); break;
            default: mode.SpawnAmbush(Transform.Position); break;
        }
    }

    private void Give(SceneObject gift) => gift.Copy(null, spawnTransform!.Position, spawnTransform.Rotation);

    [ResetsStatics]
    private static void Reset() => used = 0;
}
