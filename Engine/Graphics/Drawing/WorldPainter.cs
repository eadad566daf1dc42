using Raylib_cs;

namespace Engine;

/// <summary>Draws what the cameras see, in their order.</summary>
static class WorldPainter
{
    static readonly View View = new();
    static readonly DrawQueue Queue = new();

    public static void Draw()
    {
        Gpu.FreeDropped();
        DrawState.BeginWorld();
        foreach (Camera camera in Camera.All) Draw(camera);
        DrawState.EndWorld();
    }

    static void Draw(Camera camera)
    {
        RenderTexture? target = camera.Target;
        int width = target?.Width ?? Screen.Width;
        int height = target?.Height ?? Screen.Height;
        if (target is null) Rlgl.DisableFramebuffer();
        else Rlgl.EnableFramebuffer(target.Framebuffer);
        View.Look(camera, flipped: target is not null);
        SetViewport(camera.Viewport, width, height, View.Flipped);
        Wipe(camera);
        Queue.Clear();
        foreach (Renderer renderer in Renderer.All)
            if ((View.Mask & 1 << renderer.Object.Layer) != 0) renderer.Collect(View, Queue);
        Queue.Draw(View);
        Rlgl.DisableScissorTest();
        if (target is null) return;
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, Screen.Width, Screen.Height);
    }

    static void SetViewport(Area part, int width, int height, bool flipped)
    {
        int x = (int)(part.X * width);
        int y = (int)((flipped ? 1f - part.Top : part.Y) * height);
        (int w, int h) = ((int)(part.Width * width), (int)(part.Height * height));
        Rlgl.Viewport(x, y, w, h);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(x, y, w, h);
    }

    static void Wipe(Camera camera)
    {
        if (camera.Clear == CameraClear.Nothing) return;
        Rlgl.EnableDepthMask();
        Rgba color = camera.Background;
        bool wipesColor = camera.Clear != CameraClear.Depth;
        Rlgl.ColorMask(wipesColor, wipesColor, wipesColor, wipesColor);
        Rlgl.ClearColor(color.R, color.G, color.B, color.A);
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);
    }
}
