namespace Game;

/// <summary>Sends all web requests of the game. It uses only https, and limits the size of answers and the time to wait for them.</summary>
public static class Web
{
    private const int SECONDS = 20;

    /// <summary>Creates the handler that sends a request. Tests replace it with their own.</summary>
    public static Func<HttpMessageHandler> Carrier { get; set; } = Real;

    /// <summary>
    /// Downloads what is at an address. Throws with the reason if the address is not https, no answer comes in time, the status is not a success,
    /// or the answer is longer than <paramref name="most"/> bytes.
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

    /// <summary>Makes the handler that is normally used. It follows no redirects, because only the requested host is trusted.</summary>
    private static HttpMessageHandler Real() => new HttpClientHandler { AllowAutoRedirect = false };

    [ResetsStatics]
    private static void Reset() => Carrier = Real;
}
