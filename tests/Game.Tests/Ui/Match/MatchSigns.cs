namespace Game.Tests;

/// <summary>All signs of a match over flat ground, with a player in it but no battle.</summary>
public abstract class MatchSigns : Yard
{
    protected readonly Actor player;

    protected MatchSigns()
    {
        GameManager.instance.ingameUiPrefab!.Copy();
        player = GameManager.instance.playerPrefab!.Copy(null, new Vector3(0, 100, 0), Quaternion.Identity).GetInChildren<Actor>()!;
        ActorManager.Register(player);
        Play(0.1f);
    }

    protected void Live()
    {
        player.SpawnAt(Vector3.Zero, Quaternion.Identity, player.controller.GetLoadout());
        Play(0.1f);
    }
}
