namespace Game;

/// <summary>
/// Fits the fire at the muzzles to the eye of him who holds the weapon: what others see from afar would blind him. While he aims it stays
/// below the sights, or it would burn on the very man he aims at.
/// </summary>
internal sealed class OwnFlash(IEnumerable<ParticleSystem> muzzleFlashes)
{
    private const float SIZE = 0.45f, SIZE_AIMED = 0.28f, DROP_AIMED = 0.035f, BLINK = 0.1f;

    private readonly (Transform Flash, Vector3 Place)[] flashes = [.. muzzleFlashes.Select(flash => (flash.Transform, flash.Transform.LocalPosition))];
    private readonly (ParticleSystem System, Vector2 Size)[] parts =
        [.. muzzleFlashes.SelectMany(flash => flash.Object.GetAllInChildren<ParticleSystem>(includeInactive: true)).Select(part => (part, part.Size))];
    private bool? isAimed;

    public void Fit(bool toAiming)
    {
        if (toAiming == isAimed)
            return;
        isAimed = toAiming;
        foreach (var (system, size) in parts)
            system.Size = size * (toAiming && system.Lifetime.Y <= BLINK ? SIZE_AIMED : SIZE);     // the jet of a flame thrower stays as it is
        foreach (var (flash, place) in flashes)
            flash.LocalPosition = toAiming ? place - new Vector3(0, DROP_AIMED, 0) : place;
    }
}
