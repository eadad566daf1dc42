using Raylib_cs;

namespace Engine;

/// <summary>
/// What the painters draw on. Where the processor does the graphics card's work, rectangles cost it far less on a picture without depth
/// than in a window, which always has some: a slow machine makes its frames there, and copies each into the window.
/// </summary>
static unsafe class Canvas
{
    static readonly GpuTarget Picture = new() { IsForWindow = true };
    static uint framebuffer;

    /// <summary>To be called once for each frame. Nothing is wiped.</summary>
    public static void Begin()
    {
        framebuffer = PictureScale.OfScreen.IsReduced ? Picture.Fetch(Screen.Width, Screen.Height).Framebuffer : 0;
        Use();
    }

    /// <summary>Lets what is drawn from now on go onto the screen.</summary>
    public static void Use() => Rlgl.EnableFramebuffer(framebuffer);

    public static void End()
    {
        if (framebuffer == 0) return;
        Picture.CopyToWindow();
        framebuffer = 0;
        Use();
    }
}
