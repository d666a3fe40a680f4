namespace Game;

/// <summary>
/// Base of the particle effects that wheels and rotors raise from the ground, such as dust, snow or spray: their colour and amount depend
/// on the kind of ground.
/// </summary>
public abstract class GroundDust : Component
{
    /// <summary>The kinds of ground. The first one also counts for all ground that no other one names.</summary>
    public Ground[] grounds = [];
    protected ParticleSystem? particles;
    private Ground? present;

    public sealed class Ground
    {
        /// <summary>Parts of names: models and ground textures whose names contain one of them are this kind of ground.</summary>
        public string[] names = [];
        public Color color = Color.White;
        /// <summary>How much dust there is: for wheels the number of puffs in each metre, for rotors a share of their greatest amount.</summary>
        public float amount = 1;
    }

    protected override void OnCreated() => particles = Get<ParticleSystem>();

    /// <summary>Gives the particles the colour of the ground with this name, and returns how much dust that ground gives.</summary>
    protected float ComeFrom(string name)
    {
        var below = GroundNamed(name);
        if (below is null || below == present)
            return present?.amount ?? 0;
        present = below;
        (particles!.StartColor, particles.StartColorMax) = (below.color, Color.Lerp(below.color, Color.White with { A = below.color.A }, 0.25f));
        return below.amount;
    }

    private Ground? GroundNamed(string name)
    {
        foreach (var ground in grounds)
            foreach (var part in ground.names)
                if (name.Contains(part, StringComparison.Ordinal))
                    return ground;
        return grounds.Length > 0 ? grounds[0] : null;
    }
}
