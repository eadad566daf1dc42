using Raylib_cs;

namespace Engine;

/// <summary>
/// Draws what the cameras see, in their order. What goes to the screen is drawn somewhat smaller first, then smoothed and enlarged, as the
/// world is by far the most costly part of a frame.
/// </summary>
static class WorldPainter
{
    static readonly View View = new();
    static readonly DrawQueue Queue = new();
    static readonly SunShadow Shadow = new();
    static readonly ScreenPicture Picture = new();

    public static void Draw()
    {
        Gpu.FreeDropped();
        DrawState.BeginWorld();
        Picture.Prepare();
        bool onScreen = false;
        foreach (Camera camera in Camera.All)
        {
            Draw(camera, camera.Target ?? Picture.Texture);
            onScreen |= camera.Target is null;
        }
        DrawState.EndWorld();
        if (onScreen) Picture.Show();
    }

    static void Draw(Camera camera, RenderTexture target)
    {
        if (camera.ShadowReach > 0f) Shadow.Draw(camera, camera.ShadowReach);
        Rlgl.EnableFramebuffer(target.Framebuffer);
        View.Look(camera);
        SetViewport(camera.Viewport, target.Width, target.Height);
        Wipe(camera);
        SharedTextures.Bind(SharedTexture.Shadow, Shadow.Texture);
        Queue.Fill(View);
        Queue.Draw(View, Shadow);
        Rlgl.DisableScissorTest();
    }

    static void SetViewport(Area part, int width, int height)
    {
        (int x, int y) = ((int)(part.X * width), (int)((1f - part.Top) * height));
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
