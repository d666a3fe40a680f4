namespace Game;

/// <summary>An author's note: this lamp shows others where a vehicle is.</summary>
[ForAuthors("Marks")]
public sealed class PositionLight : Component;
