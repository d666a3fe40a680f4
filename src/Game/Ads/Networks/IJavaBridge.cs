namespace Game;

/// <summary>Calls the advertising networks' own libraries, on systems that have them.</summary>
public interface IJavaBridge
{
    /// <summary>The screen on which advertisements are shown; null on a desktop.</summary>
    object? CurrentActivity { get; }

    /// <summary>Loads the class through which a network's library is called. Throws if it is missing.</summary>
    void Open(string bridge);

    /// <summary>Calls a method of the network's class by its name, and returns its result.</summary>
    /// <param name="caller">The network that receives the callbacks.</param>
    bool Call(AdNetworkRow caller, string method, params object?[] arguments);
}
