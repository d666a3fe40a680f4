using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Bench;

/// <summary>A graphics card that says yes to everything and does nothing: what is left is the time of our own code.</summary>
internal static unsafe class SilentCard
{
    public static GL Open()
    {
        delegate* unmanaged[Cdecl]<nint> nothing = &Nothing;
        delegate* unmanaged[Cdecl]<uint, uint, int*, void> yes = &Yes;
        delegate* unmanaged[Cdecl]<uint, uint> complete = &Complete;
        return GL.GetApi(name => name switch
        {
            "glGetShaderiv" or "glGetProgramiv" => (nint)yes,
            "glCheckFramebufferStatus" => (nint)complete,
            _ => (nint)nothing,
        });
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static nint Nothing() => 0;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Yes(uint thing, uint question, int* answer) => *answer = 1;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static uint Complete(uint target) => (uint)GLEnum.FramebufferComplete;
}
