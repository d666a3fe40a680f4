namespace Game;

/// <summary>The one way to other machines: encrypted, with an end to what they may answer and how long they may take.</summary>
public static class Web
{
    private const int seconds = 20;

    /// <summary>Who carries the questions; tests put their own in its place.</summary>
    public static Func<HttpMessageHandler> Carrier { get; set; } = Real;

    /// <summary>Fails with the reason: no https address, no answer in time, a status other than success, more bytes than wanted.</summary>
    public static async Task<byte[]> Get(string address, int most, params (string Name, string Value)[] headers)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme != Uri.UriSchemeHttps)
            throw new InvalidDataException("only https addresses are asked");
        using var client = new HttpClient(Carrier()) { MaxResponseContentBufferSize = most, Timeout = TimeSpan.FromSeconds(seconds) };
        foreach (var (name, value) in headers)
            client.DefaultRequestHeaders.TryAddWithoutValidation(name, value);
        return await client.GetByteArrayAsync(uri).ConfigureAwait(false);
    }

    /// <summary>An answer that points elsewhere is none: only the host that was named is trusted.</summary>
    private static HttpMessageHandler Real() => new HttpClientHandler { AllowAutoRedirect = false };

    [ResetsStatics]
    private static void Reset() => Carrier = Real;
}
