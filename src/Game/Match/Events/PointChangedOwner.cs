namespace Game;

/// <summary>A point was captured, or became neutral; at the start of a match it gets its first owner.</summary>
public readonly record struct PointChangedOwner(CapturePoint Point, int PreviousOwner, bool IsFirstOwner);
