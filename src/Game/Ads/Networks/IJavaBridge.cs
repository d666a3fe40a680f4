namespace Game;

/// <summary>Calls the advertising networks' own libraries, on systems that have them.</summary>
public interface IJavaBridge
{
    /// <summary>The screen that advertisements are shown on; a desktop has none.</summary>
    object? CurrentActivity { get; }

    /// <summary>Opens the class of a bridge; throws when it is missing.</summary>
    void Open(string bridge);

    /// <summary>Calls a method of a bridge by its name, and returns what the method answers.</summary>
    /// <param name="caller">Gets the callbacks.</param>
    bool Call(AdNetworkRow caller, string method, params object?[] arguments);
}
