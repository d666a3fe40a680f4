namespace Game;

/// <summary>Logs what kind of machine the game runs on, which helps to find out why it runs badly.</summary>
public sealed class GameChose : Component
{
    protected override void OnStarted()
    {
        var (processors, graphics) = (Environment.ProcessorCount, CardFacts.Memory());
        var system = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);
        var level = DevicePerformanceUtil.GetDevicePerformanceLevel(CardFacts.Vendor.Contains("Intel"), processors, graphics, system);
        Log.Info($"手机等级评价===={level}, CPU核心数:{processors}, 显存:{graphics}, 内存:{system}");
    }
}
