namespace Game;

/// <summary>How heavy a weapon must be to hurt something, for scripts.</summary>
public enum WArmorRating { SmallArms, HeavyArms, AntiTank }
