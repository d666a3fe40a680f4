namespace Engine;

public enum TouchPhase : byte { Began, Moved, Resting, Ended }

/// <summary>A finger that touches the screen in this frame.</summary>
public readonly record struct Touch(int Finger, Vector2 Position, Vector2 Delta, TouchPhase Phase);
