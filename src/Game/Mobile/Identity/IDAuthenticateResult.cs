namespace Game;

/// <summary>What an identity server says. <see cref="SelfError"/> comes from the game itself: the server was not reached.</summary>
public enum IDAuthenticateResult { ServerBusy = -6, ServerError, Unkonw, SelfError, Mismatch, Illegal, Success, LoacalAuthenticateSuccess, JustSave }
