namespace Game;

/// <summary>An author's note: the light on this object was computed beforehand.</summary>
[ForAuthors("Marks")]
public sealed class LoadLightMap : Component;
