using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// The one window of the game with its OpenGL 3.3 context. While none is open (<see cref="Gl"/> is null) the game runs all the same
/// and nothing may touch the graphics card. With the environment variable SDL_VIDEO_DRIVER=offscreen it draws without a display.
/// </summary>
public static unsafe class Window
{
    private static SDL_Window* handle;

    /// <summary>The graphics card, or null when nothing is drawn.</summary>
    public static GL? Gl { get; private set; }

    /// <summary>Size of the picture in pixels.</summary>
    public static int Width { get; private set; } = 1280;
    public static int Height { get; private set; } = 720;

    internal static SDL_Window* Handle => handle;

    /// <summary>Without a window: the size that screens and cameras reckon with.</summary>
    public static void Pretend(int width, int height) => (Width, Height) = (width, height);

    public static void Open(string title, int width, int height)
    {
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO | SDL_InitFlags.SDL_INIT_GAMEPAD))
            throw new InvalidOperationException(SDL_GetError());
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        handle = SDL_CreateWindow(title, width, height,
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        if (handle is null || SDL_GL_CreateContext(handle) is null)
            throw new InvalidOperationException(SDL_GetError());
        Gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
        ReadSize();
    }

    public static void Show()
    {
        if (handle is not null)
            SDL_GL_SwapWindow(handle);
    }

    public static void Close()
    {
        if (handle is null)
            return;
        Gl = null;
        SDL_DestroyWindow(handle);
        handle = null;
        SDL_Quit();
    }

    private static void ReadSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(handle, &width, &height);
        (Width, Height) = (width, height);
    }
}
