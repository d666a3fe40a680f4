namespace Game;

/// <summary>The version of this build, and the limits of its connections.</summary>
public static class DevConfig
{
    public const int DownloadSources = 0, Version = 70, RpcTcpSocketCompressBufferLen = 1024;
    public const string ClientVersion = "1.12.0";
    public const double TimeTickForRPC = 30;
}
