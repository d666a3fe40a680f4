namespace Game;

/// <summary>Has no effect. Scripts that name these constants would stop with an error without it.</summary>
public enum SendMessageOptions { RequireReceiver, DontRequireReceiver }
