namespace Forge.Weapons;

/// <summary>All weapons. Each has its own outline, so that players see from afar what an enemy carries.</summary>
public static partial class Armoury
{
    public static Gun[] All => [.. Rifles, .. ShortGuns, .. HeavyGuns, .. Marksmen, .. Pistols, .. Launchers, .. HandTools];
}
