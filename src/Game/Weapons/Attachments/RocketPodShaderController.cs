namespace Game;

/// <summary>Shows in a rocket launcher only as many rockets as it has left.</summary>
public sealed class RocketPodShaderController : Component
{
    private const string PROPERTY = "_CutoffUV";

    public Weapon weapon = null!;
    private Material? material;
    private int lastAmmo = int.MinValue;

    protected override void OnCreated() => material = Get<Renderer>() is { IsAlive: true } renderer ? renderer.Material : null;

    protected override void OnFrame()
    {
        if (weapon.ammo == lastAmmo)
            return;
        lastAmmo = weapon.ammo;
        material?.SetFloat(PROPERTY, (float)weapon.ammo / weapon.configuration.ammo);
    }
}
