namespace Engine;

/// <summary>The axes that a binding can name. Never change their order: key files and menus name them by number.</summary>
public static class InputAxes
{
    public const int Wheel = 0, StickX = 1, StickY = 2, FirstStick = 3, FirstButton = 8, MouseX = 28, MouseY = 29;

    private static readonly string[] names =
    [
        "Mouse ScrollWheel", "Horizontal Joy", "Vertical Joy", .. from i in Enumerable.Range(3, 5) select $"Joy Axis {i}",
        .. from i in Enumerable.Range(0, 20) select $"Joy Button {i}", "Mouse X", "Mouse Y",
    ];

    public static IReadOnlyList<string> Names => names;

    /// <summary>The number of the axis with this name, or −1 if there is none.</summary>
    public static int IndexOf(string name) => Array.IndexOf(names, name);
}
