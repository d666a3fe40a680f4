namespace Forge.Weapons;

/// <summary>The weapons. Each has its own outline: by it, and by how it is held, one tells from afar what an enemy carries.</summary>
public static partial class Armoury
{
    public static Gun[] All => [.. Rifles, .. ShortGuns, .. HeavyGuns, .. Marksmen, .. Pistols, .. Launchers, .. HandTools];
}
