using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Game;

/// <summary>
/// Asks an online service whether a player's name and identity number match. The operator of an edition provides the server and the keys, see
/// <see cref="ServiceSettings"/>. Neither the question nor the keys are stored anywhere.
/// </summary>
public static class CloudIdentity
{
    private const int LONGEST_ANSWER = 1 << 16;

    public static bool IsThere => ServiceSettings.Current is { IdentityHost.Length: > 0, IdentitySecretId.Length: > 0, IdentitySecretKey.Length: > 0 };

    /// <summary>Whether the name and the identity number match. Throws if there is no answer.</summary>
    public static async Task<bool> Check(string name, string id)
    {
        const string source = "market";
        var service = ServiceSettings.Current;
        var date = Clock.Now.ToUniversalTime().ToString("R", CultureInfo.InvariantCulture);
        var signature = HMACSHA1Text($"x-date: {date}\nx-source: {source}", service.IdentitySecretKey);
        var answer = await Web.Get($"https://{service.IdentityHost}/release/get/idcard/inclusive?idcard={Uri.EscapeDataString(id)}&name={Uri.EscapeDataString(name)}", LONGEST_ANSWER,
            ("Authorization", $"hmac id=\"{service.IdentitySecretId}\", algorithm=\"hmac-sha1\", headers=\"x-date x-source\", signature=\"{signature}\""),
            ("X-Source", source), ("X-Date", date)).ConfigureAwait(false);
        return JsonNode.Parse(answer) is { } result && result["code"]?.ToString() == "200" && result["data"]?["desc"]?.ToString() == "一致";
    }

    public static string HMACSHA1Text(string EncryptText, string EncryptKey) =>
        Convert.ToBase64String(HMACSHA1.HashData(Encoding.UTF8.GetBytes(EncryptKey), Encoding.UTF8.GetBytes(EncryptText)));
}
