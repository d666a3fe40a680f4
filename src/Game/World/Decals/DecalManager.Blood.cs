namespace Game;

/// <summary>Makes drops of blood fly. Those that have landed are kept for reuse.</summary>
public sealed partial class DecalManager
{
    private readonly List<BloodParticle> restingDrops = [];

    /// <summary>Makes a drop of blood fly off, which leaves a mark where it lands.</summary>
    public static void CreateBloodDrop(Vector3 point, Vector3 baseVelocity, int team)
    {
        if (!instance || !instance.bloodDropPrefab || Options.GetDropdown(OptionDropdown.Id.Quality) == 0)
            return;
        var isWild = BloodParticle.AreWild;
        var dice = isWild ? Dice.Game : Dice.Show;      // bursting blood can kill, so it must fly alike in each run with the same seed
        var drop = instance.NextDrop(point);
        drop.velocity = baseVelocity + (dice.InsideSphere + new Vector3(0, isWild ? 1.4f : 1, 0)) * (isWild ? BloodParticle.LAUNCH_SPEED_SECRET : BloodParticle.LAUNCH_SPEED);
        drop.team = team;
        if (drop.GetInChildren<ModelRenderer>() is { IsAlive: true } body && instance.BloodOf(team) is { } blood)
            body.Tint = blood.Color;
    }

    /// <summary>Keeps a drop that has landed until the next one is needed: a battle sheds many in a second.</summary>
    internal void Rest(BloodParticle drop)
    {
        drop.Object.SetActive(false);
        restingDrops.Add(drop);
    }

    private BloodParticle NextDrop(Vector3 point)
    {
        if (restingDrops.Count == 0)
            restingDrops.Add(bloodDropPrefab!.Copy(Object).Get<BloodParticle>()!);
        var drop = restingDrops[^1];
        restingDrops.RemoveAt(restingDrops.Count - 1);
        drop.Transform.Position = point;
        drop.Object.SetActive(true);
        return drop;
    }
}
