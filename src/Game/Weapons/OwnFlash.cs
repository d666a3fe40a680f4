namespace Game;

/// <summary>
/// Makes the muzzle flash smaller for the player who fires: seen up close, the normal one would blind him. While he aims, the flash stays below the
/// sights, so that it does not cover his target.
/// </summary>
internal sealed class OwnFlash(List<ParticleSystem> muzzleFlashes)
{
    private const float SIZE = 0.45f, SIZE_AIMED = 0.28f, DROP_AIMED = 0.035f, BLINK = 0.1f;

    // No Select: it would have to be compiled for these pairs in the very frame in which the player comes into the battle.
    private readonly List<(Transform Flash, Vector3 Place)> flashes = muzzleFlashes.ConvertAll(static flash => (flash.Transform, flash.Transform.LocalPosition));
    private readonly List<(ParticleSystem System, Vector2 Size)> parts =
        muzzleFlashes.SelectMany(static flash => flash.Object.GetAllInChildren<ParticleSystem>(includeInactive: true)).ToList().ConvertAll(static part => (part, part.Size));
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
