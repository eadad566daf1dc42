using Raylib_cs;

namespace Engine;

/// <summary>
/// The surface that everything is drawn on. With software rendering, rectangles are much faster on a picture without depth than in a
/// window, which always has a depth buffer. Slow machines therefore draw there and copy each frame into the window.
/// </summary>
static unsafe class Canvas
{
    static readonly GpuTarget Picture = new() { IsForWindow = true };
    static uint framebuffer;

    /// <summary>Called once per frame. It clears nothing.</summary>
    public static void Begin()
    {
        framebuffer = RenderScale.OfScreen.IsReduced ? Picture.GetWithSize(Screen.Width, Screen.Height).Framebuffer : 0;
        Use();
    }

    /// <summary>Directs all further drawing to the screen.</summary>
    public static void Use() => Rlgl.EnableFramebuffer(framebuffer);

    public static void End()
    {
        if (framebuffer == 0) return;
        Picture.CopyToWindow();
        framebuffer = 0;
        Use();
    }
}
