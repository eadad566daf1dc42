using Raylib_cs;

namespace Engine;

/// <summary>A small picture of trees and sky turned upside down, for the water to show.</summary>
sealed class WaterMirror
{
    const int ShrinkFactor = 3;

    readonly DrawQueue queue = new();
    readonly View view = new();

    public RenderTexture Texture { get; } = new("Mirror", 379, 213);

    /// <summary>Whether the picture belongs to the present view.</summary>
    public bool IsFresh { get; private set; }

    public void Draw(Camera camera, RenderTexture target, SceneUniforms uniforms)
    {
        IsFresh = PictureEffects.WaterMirrors && Landscape.Current is { } land && land.ShowsWater(view, camera);
        if (!IsFresh) return;
        Texture.Resize(target.Width / ShrinkFactor, target.Height / ShrinkFactor);
        Texture.Begin();
        Rlgl.Viewport(0, 0, Texture.Width, Texture.Height);
        Rlgl.EnableDepthMask();
        Rgba sky = Sun.Current.MiddleSky;
        Rlgl.ClearColor(sky.R, sky.G, sky.B, 255);
        Rlgl.ClearScreenBuffers();
        view.LookInMirror(camera, camera.CullingMask);
        queue.Fill(view);
        queue.Draw(view, uniforms);
        Texture.Finish(smoothed: false); // waves blur it anyway
    }
}
