namespace Game;

/// <summary>The canvas on which scripts show values that they watch while a pack is tested.</summary>
public sealed class ValueMonitorCanvas : Component
{
    public static ValueMonitorCanvas? instance;

    public Template? valuePanelPrefab;
    public RectTransform? container;

    public static bool IsAvailable() => instance;

    public static ValueMonitorPanel CreateValueMonitor() => instance!.valuePanelPrefab!.Make(instance.container!.Object).Get<ValueMonitorPanel>()!;

    protected override void OnCreated() => instance = this;
}
