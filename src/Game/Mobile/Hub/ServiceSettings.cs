using System.Text.Json;

namespace Game;

/// <summary>
/// The addresses and keys of online services, from a file that the operator of an edition puts into the program's folder. The game comes without
/// one: all settings are then empty, and no service is used. Players can read this file, so it must not hold secret keys; signing belongs on a
/// server.
/// </summary>
public sealed class ServiceSettings
{
    private const string FILE = "services.json";
    private static readonly JsonSerializerOptions strict = new() { RespectNullableAnnotations = true };
    private static ServiceSettings? current;

    /// <summary>The https server with the configuration, and the short name of this edition there.</summary>
    public string GameDataServer { get; init; } = "";
    public string EditionCode { get; init; } = "";
    /// <summary>The address of a page that is only fetched to find out whether the network can be reached.</summary>
    public string ProbeAddress { get; init; } = "";
    /// <summary>The server that checks whether a player's name and identity number match.</summary>
    public string IdentityHost { get; init; } = "";
    public string IdentitySecretId { get; init; } = "";
    public string IdentitySecretKey { get; init; } = "";
    /// <summary>The only identity servers to which the player's name may be sent, whatever address the downloaded configuration gives.</summary>
    public string[] IdentityServers { get; init; } = [];

    public static ServiceSettings Current { get => current ??= Read(); set => current = value; }

    public string ConfigurationAddress => GameDataServer.Length == 0 ? "" : $"{GameDataServer.TrimEnd('/')}/GameDate/{EditionCode}/GameDate_{EditionCode}_Google.json";

    private static ServiceSettings Read() =>
        SafeFile.Read(Path.Combine(AppContext.BaseDirectory, FILE), bytes => JsonSerializer.Deserialize<ServiceSettings>(bytes, strict)) ?? new();

    [ResetsStatics]
    private static void Reset() => current = null;
}
