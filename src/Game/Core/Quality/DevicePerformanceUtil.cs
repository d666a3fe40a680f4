namespace Game;

public enum DevicePerformanceLevel { Low, Mid, High }

/// <summary>Judges how fast a machine is from its processors and its memory.</summary>
public static class DevicePerformanceUtil
{
    /// <summary>Rates a machine as low, middle or high.</summary>
    /// <param name="graphicsMemory">In megabytes, as the system's memory is.</param>
    public static DevicePerformanceLevel GetDevicePerformanceLevel(bool isIntel, int processors, int graphicsMemory, int systemMemory)
    {
        if (isIntel || processors <= 4 || graphicsMemory < 2000 || systemMemory < 4000)
            return DevicePerformanceLevel.Low;
        return graphicsMemory >= 6000 && systemMemory >= 8000 ? DevicePerformanceLevel.High : DevicePerformanceLevel.Mid;
    }
}
