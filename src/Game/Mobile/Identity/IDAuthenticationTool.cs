namespace Game;

/// <summary>
/// Asks an identity server whether a player's name and identity number belong together. Only servers that the operator has listed hear them, and
/// only through an encrypted session.
/// </summary>
public static class IDAuthenticationTool
{
    private const ushort C2S_IDAuthenticateReq = 1900;

    /// <summary>The connection that carries the messages. Null in this edition, so no server is reached.</summary>
    public static IIdentitySession? Session { get; set; }

    public static async Task<IDAuthenticateResult> Authenticate(string name, string id, string AuthenticateServerIP, bool useNet)
    {
        if (!IDAuthenticate.CheckName(name) || !IDAuthenticate.CheckIDCard18(id))
            return IDAuthenticateResult.Illegal;
        if (!useNet)
            return IDAuthenticateResult.LoacalAuthenticateSuccess;
        if (Session is null || !ServiceSettings.Current.IdentityServers.Contains(AuthenticateServerIP))
            return IDAuthenticateResult.SelfError;
        try
        {
            var answer = await Session.Ask(AuthenticateServerIP, C2S_IDAuthenticateReq, IdentityMessages.Request(name, id)).ConfigureAwait(false);
            return IdentityMessages.ResultOf(answer);
        }
        catch (Exception)       // goes into no log: its text might hold what was sent
        {
            return IDAuthenticateResult.SelfError;
        }
    }

    [ResetsStatics]
    private static void Reset() => Session = null;
}
