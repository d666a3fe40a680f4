namespace Game;

/// <summary>Sends all web requests of the game: only over https, and with limits to the size of an answer and to the time that it may take.</summary>
public static class Web
{
    private const int SECONDS = 20;

    /// <summary>The function that makes the handler for a request; tests put their own in its place.</summary>
    public static Func<HttpMessageHandler> Carrier { get; set; } = Real;

    /// <summary>
    /// Gets what lies at an address. Throws with the reason: no https address, no answer in time, a status other than success, or too many
    /// bytes.
    /// </summary>
    public static async Task<byte[]> Get(string address, int most, params (string Name, string Value)[] headers)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme != Uri.UriSchemeHttps)
            throw new InvalidDataException("only https addresses are asked");
        using var client = new HttpClient(Carrier()) { MaxResponseContentBufferSize = most, Timeout = TimeSpan.FromSeconds(SECONDS) };
        foreach (var (name, value) in headers)
            client.DefaultRequestHeaders.TryAddWithoutValidation(name, value);
        return await client.GetByteArrayAsync(uri).ConfigureAwait(false);
    }

    /// <summary>Makes the usual handler. It follows no redirects: only the host that was named is trusted.</summary>
    private static HttpMessageHandler Real() => new HttpClientHandler { AllowAutoRedirect = false };

    [ResetsStatics]
    private static void Reset() => Carrier = Real;
}
