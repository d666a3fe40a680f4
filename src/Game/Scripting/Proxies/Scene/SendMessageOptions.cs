namespace Game;

/// <summary>Published for scripts that name it; nothing in the game asks for it.</summary>
public enum SendMessageOptions { RequireReceiver, DontRequireReceiver }
