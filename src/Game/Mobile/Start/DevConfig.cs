namespace Game;

/// <summary>The version of this build, and settings for its network connections, which the game itself does not read.</summary>
public static class DevConfig
{
    public const int DownloadSources = 0, Version = 70, RpcTcpSocketCompressBufferLen = 1024;
    public const string ClientVersion = "1.12.0";
    public const double TimeTickForRPC = 30;
}
