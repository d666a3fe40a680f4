/*
 * Gives the OpenGL library addresses of small static methods in place of a driver's functions.
 * Open picks the method by the name of the OpenGL function, and the library then calls it through
 * a bare pointer. So the parameters of each method except Nothing must match the OpenGL function
 * it stands for. Make and LetGo keep the number of living objects, Draw and DrawStrip the number
 * of triangles.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Bench;

/// <summary>A graphics card that accepts everything, counts and draws nothing: what is left is the time of our own code.</summary>
internal static unsafe class SilentCard
{
    /// <summary>
    /// Shared by all kinds of objects. It is raised before use, so the first name is 1, and 0 stays
    /// free for OpenGL's "no object".
    /// </summary>
    private static uint lastName;

    /// <summary>Number of buffers, textures and the like that were made and not deleted yet.</summary>
    public static int Objects { get; private set; }

    /// <summary>Number of triangles drawn since the start.</summary>
    public static long Triangles { get; private set; }

    public static GL Open()
    {
        delegate* unmanaged[Cdecl]<nint> nothing = &Nothing;
        delegate* unmanaged[Cdecl]<uint, uint, int*, void> yes = &Yes;
        delegate* unmanaged[Cdecl]<uint, uint> complete = &Complete;
        delegate* unmanaged[Cdecl]<int, uint*, void> make = &Make;
        delegate* unmanaged[Cdecl]<int, uint*, void> letGo = &LetGo;
        delegate* unmanaged[Cdecl]<uint, int, uint, void*, int, void> draw = &Draw;
        delegate* unmanaged[Cdecl]<uint, int, int, int, void> drawStrip = &DrawStrip;
        // glGenerateMipmap shares the prefix but takes no count and no array, so Make would write
        // through a pointer that was never passed.
        return GL.GetApi(name => name switch
        {
            _ when name.StartsWith("glGen", StringComparison.Ordinal) && name != "glGenerateMipmap" => (nint)make,
            "glDeleteBuffers" or "glDeleteTextures" or "glDeleteVertexArrays" or "glDeleteFramebuffers" or "glDeleteRenderbuffers" => (nint)letGo,
            "glDrawElementsInstanced" => (nint)draw,
            "glDrawArraysInstanced" => (nint)drawStrip,
            "glGetShaderiv" or "glGetProgramiv" => (nint)yes,
            "glCheckFramebufferStatus" => (nint)complete,
            _ => (nint)nothing,
        });
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static nint Nothing() => 0;

    /// <summary>
    /// Takes the corners for separate triangles, whatever the mode: 36 corners in 10 instances add
    /// 12 * 10 = 120.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Draw(uint mode, int corners, uint type, void* first, int instances) => Triangles += corners / 3 * (long)instances;

    /// <summary>
    /// In a strip each corner after the second adds a triangle, so 4 corners make 2 for each
    /// instance.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void DrawStrip(uint mode, int first, int corners, int instances) => Triangles += (corners - 2) * (long)instances;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Make(int count, uint* names)
    {
        for (var i = 0; i < count; i++)
            names[i] = ++lastName;
        Objects += count;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void LetGo(int count, uint* names) => Objects -= count;

    /// <summary>
    /// Says 1 to whatever is asked, which for compile and link status means success.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Yes(uint thing, uint question, int* answer) => *answer = 1;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static uint Complete(uint target) => (uint)GLEnum.FramebufferComplete;
}
