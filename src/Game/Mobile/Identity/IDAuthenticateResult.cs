namespace Game;

/// <summary>
/// The answer of an identity server. <see cref="SelfError"/> comes from the game itself and means that the server was not reached.
/// </summary>
public enum IDAuthenticateResult { ServerBusy = -6, ServerError, Unkonw, SelfError, Mismatch, Illegal, Success, LoacalAuthenticateSuccess, JustSave }
