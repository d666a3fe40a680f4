namespace Game;

/// <summary>The picture that pops up with a kill or a death.</summary>
public static class JSDH
{
    public static void PlayAn() { }
}
