/*
 * Binds the native OpenAL library, so that AudioOutput can call it with plain numbers and
 * pointers. The static constructor runs before the first call and registers a resolver, which
 * turns the name in the imports into the file of the running system. If that file can't be loaded,
 * the first call throws DllNotFoundException, which AudioOutput.Open catches to go on without a
 * device.
 */
using System.Reflection;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The functions of the native sound library that the game calls.</summary>
internal static unsafe partial class OpenAl
{
    /// <summary>
    /// Matches no real file: the resolver compares names with it and returns 0 for others, which
    /// leaves those to the usual search.
    /// </summary>
    private const string Library = "openal-native";

    public const int Gain = 0x100A, MaxGain = 0x100E, Pitch = 0x1003, Position = 0x1004, Looping = 0x1007, Buffer = 0x1009, SourceState = 0x1010;
    public const int Relative = 0x202, SecondsOffset = 0x1024, Radius = 0x1031, DirectFilter = 0x20005, Playing = 0x1012;
    /// <summary>
    /// LowPass is a value for FilterType, LowPassGain a parameter of alFilterf, so their equal
    /// numbers don't clash.
    /// </summary>
    public const int FilterType = 0x8001, LowPass = 1, LowPassGain = 1, LowPassTreble = 2;
    /// <summary>
    /// With NoDistanceModel the library leaves volumes alone; AudioSource.Hear has already worked
    /// the distance into the gain.
    /// </summary>
    public const int Mono16 = 0x1101, Stereo16 = 0x1103, Orientation = 0x100F, NoDistanceModel = 0;

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)] public static partial nint alcOpenDevice(string? name);
    [LibraryImport(Library)] public static partial nint alcLoopbackOpenDeviceSOFT(nint name);
    /// <summary>
    /// A frame holds one sample per channel: a second of stereo at 48 kHz is 48,000 frames, but
    /// 96,000 floats.
    /// </summary>
    [LibraryImport(Library)] public static partial void alcRenderSamplesSOFT(nint device, float* to, int frames);
    /// <summary>
    /// The attributes are pairs of key and value, and a 0 must end them.
    /// </summary>
    [LibraryImport(Library)] public static partial nint alcCreateContext(nint device, int* attributes);
    [LibraryImport(Library)] public static partial byte alcMakeContextCurrent(nint context);
    [LibraryImport(Library)] public static partial void alcSuspendContext(nint context);
    [LibraryImport(Library)] public static partial void alcProcessContext(nint context);
    [LibraryImport(Library)] public static partial void alcDestroyContext(nint context);
    [LibraryImport(Library)] public static partial byte alcCloseDevice(nint device);
    [LibraryImport(Library)] public static partial void alDistanceModel(int model);
    [LibraryImport(Library)] public static partial void alListenerfv(int parameter, float* values);
    [LibraryImport(Library)] public static partial void alGenBuffers(int count, uint* buffers);
    [LibraryImport(Library)] public static partial void alDeleteBuffers(int count, uint* buffers);
    /// <summary>
    /// Takes the size in bytes, not samples: a second of Stereo16 at 48,000 Hz is 192,000.
    /// </summary>
    [LibraryImport(Library)] public static partial void alBufferData(uint buffer, int format, void* data, int bytes, int rate);
    [LibraryImport(Library)] public static partial void alGenSources(int count, uint* sources);
    [LibraryImport(Library)] public static partial int alGetError();
    [LibraryImport(Library)] public static partial void alSourcei(uint source, int parameter, int value);
    [LibraryImport(Library)] public static partial void alSourcef(uint source, int parameter, float value);
    [LibraryImport(Library)] public static partial void alSource3f(uint source, int parameter, float x, float y, float z);
    [LibraryImport(Library)] public static partial void alGetSourcei(uint source, int parameter, int* value);
    [LibraryImport(Library)] public static partial void alSourcePlay(uint source);
    [LibraryImport(Library)] public static partial void alSourcePause(uint source);
    [LibraryImport(Library)] public static partial void alSourceStop(uint source);
    [LibraryImport(Library)] public static partial void alGenFilters(int count, uint* filters);
    [LibraryImport(Library)] public static partial void alFilteri(uint filter, int parameter, int value);
    [LibraryImport(Library)] public static partial void alFilterf(uint filter, int parameter, float value);

    /// <summary>Finds the library, whose file has another name on each system.</summary>
    static OpenAl() => NativeLibrary.SetDllImportResolver(Assembly.GetExecutingAssembly(), static (name, assembly, path) =>
        name != Library ? 0 : NativeLibrary.Load(OperatingSystem.IsWindows() ? "openal.dll" : OperatingSystem.IsMacOS() ? "libopenal.dylib" : "libopenal.so", assembly, path));
}
