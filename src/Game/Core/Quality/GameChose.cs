namespace Game;

/// <summary>Writes into the log what kind of machine this is, for whoever has to find out why the game runs badly.</summary>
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
