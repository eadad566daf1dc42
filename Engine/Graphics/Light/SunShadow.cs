using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// The shadow map for the camera's surroundings: a point is in shadow if something else is nearer to the sun. Farther away, the landscape's
/// baked shadows take over.
/// </summary>
sealed unsafe class SunShadow
{
    const int MaxTexels = 2048;

    /// <summary>
    /// The limit if the world is drawn at a lower resolution than the screen's, where finer shadows would only cost time.
    /// </summary>
    const int MaxReducedTexels = 1024;

    const float MinReach = 10f;
    const float MaxReach = 46f;

    readonly DrawQueue queue = new();
    int generation;
    uint framebuffer;

    readonly View view = new();
    readonly View cameraView = new();

    /// <summary>The transform from the world to the shadow map, from -1 to 1.</summary>
    public Matrix4x4 ToPicture { get; private set; }

    public uint Texture { get; private set; }

    /// <summary>The centre (x and z), the half-width, and the offset of surfaces towards the light before the comparison.</summary>
    public Vector4 Area { get; private set; }

    public void Draw(Camera camera, SceneUniforms uniforms)
    {
        if (generation != Gpu.Generation) Create();
        Area = default;
        camera.ShadowArea = default;
        if (!camera.Shadows) return;
        float reach = GetReach(camera.Transform.Position);
        Vector3 forward = camera.Transform.Forward with { Y = 0f };
        if (forward.LengthSquared() > 1e-6f) forward = Vector3.Normalize(forward);
        Vector3 center = DropToGround(camera.Transform.Position, camera.Transform.Position + forward * reach * 0.55f);
        Area = new Vector4(center.X, center.Z, reach, 0.03f);
        camera.ShadowArea = Area.AsVector3();
        int texels = GetTexels(reach);
        camera.ShadowDetail = (texels, reach, Area.W);
        cameraView.LookThrough(camera, texels);
        view.LookFromSun(cameraView, Sun.Current.ToSun, center, reach, texels, camera.CullingMask);
        ToPicture = view.ToPicture * ScaleToCorner(texels / (float)MaxTexels);

        Rlgl.EnableFramebuffer(framebuffer);
        DrawState.SetViewport(0, 0, texels, texels);
        Rlgl.EnableDepthMask();
        Rlgl.ClearScreenBuffers();
        queue.Fill(view);
        queue.Draw(view, uniforms);
        Rlgl.DisableScissorTest();
    }

    /// <summary>
    /// A camera near the ground sees a small area from close by. The reach changes in steps, because shadows would otherwise shimmer while
    /// the camera rises.
    /// </summary>
    static float GetReach(Vector3 eye)
    {
        float height = Landscape.Current?.Data is { } land ? eye.Y - land.Heights.At(eye.X, eye.Z) : 0f;
        float reach = Math.Clamp(8f + 12f * height, MinReach, MaxReach);
        return MinReach * MathF.Pow(1.25f, MathF.Round(MathF.Log(reach / MinReach) / MathF.Log(1.25f)));
    }

    /// <summary>
    /// Moves the centre to the ground, where the shadows are. If it were high above, the shadow map of a low sun would miss them. The
    /// higher ground of the two points counts, because less is visible behind an edge.
    /// </summary>
    static Vector3 DropToGround(Vector3 eye, Vector3 center) => Landscape.Current?.Data is { } land
        ? center with { Y = MathF.Max(land.Heights.At(eye.X, eye.Z), land.Heights.At(center.X, center.Z)) } : center;

    /// <summary>Near views use finer texels, but fewer of them, in a corner of the shadow map.</summary>
    static int GetTexels(float reach) =>
        Math.Min(RenderScale.OfScreen.IsReduced ? MaxReducedTexels : MaxTexels, (int)(1536f * MathF.Sqrt(reach / 15f)));

    /// <summary>Shrinks the range of -1 to 1 towards its lower left corner.</summary>
    static Matrix4x4 ScaleToCorner(float fraction) =>
        Matrix4x4.CreateScale(fraction, fraction, 1f) * Matrix4x4.CreateTranslation(fraction - 1f, fraction - 1f, 0f);

    void Create()
    {
        generation = Gpu.Generation;
        framebuffer = Rlgl.LoadFramebuffer();
        Texture = Rlgl.LoadTextureDepth(MaxTexels, MaxTexels, false);
        GpuTexture.SetFilter(Texture, smooth: false, mipmaps: false);
        GpuTexture.SetWrap(Texture, TextureWrap.Edge);
        Rlgl.FramebufferAttach(framebuffer, Texture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
    }
}
