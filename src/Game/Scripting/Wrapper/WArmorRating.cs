namespace Game;

/// <summary>How heavy a weapon must be to hurt something, as scripts name it.</summary>
public enum WArmorRating { SmallArms, HeavyArms, AntiTank }
