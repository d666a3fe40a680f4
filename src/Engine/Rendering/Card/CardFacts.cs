using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Information that the graphics card gives about itself.</summary>
public static class CardFacts
{
    public static string Vendor => Card.IsThere() ? Card.Gl.GetStringS(StringName.Vendor) ?? "" : "";

    /// <summary>The size of the graphics card's memory in megabytes; 0 if the driver does not report it.</summary>
    public static int Memory()
    {
        const GLEnum whole = (GLEnum)0x9047, free = (GLEnum)0x87FC;
        if (!Card.IsThere())
            return 0;
        var answer = new int[4];
        if (Card.Gl.IsExtensionPresent("GL_NVX_gpu_memory_info"))
            Card.Gl.GetInteger(whole, answer);
        else if (Card.Gl.IsExtensionPresent("GL_ATI_meminfo"))
            Card.Gl.GetInteger(free, answer);
        return answer[0] / 1024;
    }
}
