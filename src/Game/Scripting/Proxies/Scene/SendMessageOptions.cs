namespace Game;

/// <summary>Has no effect. It exists only because scripts that use these constants would otherwise stop with an error.</summary>
public enum SendMessageOptions { RequireReceiver, DontRequireReceiver }
