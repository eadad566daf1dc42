using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// The sun's own picture of what is near the camera: where another thing is nearer to the sun, there is shadow. Far away the landscape's
/// baked shadows take over.
/// </summary>
sealed unsafe class SunShadow
{
    const int MostTexels = 2048;

    /// <summary>Where the world is drawn smaller than the screen, finer ones would only take time.</summary>
    const int MostOfSmallPicture = 1024;

    const float Nearest = 10f;
    const float Farthest = 46f;

    readonly DrawQueue queue = new();
    int generation;
    uint framebuffer;

    readonly View view = new();
    readonly View watcher = new();

    /// <summary>From the world to the sun's picture, between -1 and 1.</summary>
    public Matrix4x4 ToPicture { get; private set; }

    public uint Texture { get; private set; }

    /// <summary>Centre (x and z), half-width, and how far surfaces step towards the light before they compare.</summary>
    public Vector4 Area { get; private set; }

    public void Draw(Camera camera, Surroundings surroundings)
    {
        if (generation != Gpu.Generation) Create();
        Area = default;
        camera.ShadowArea = default;
        if (!camera.Shadows) return;
        float reach = ReachOf(camera.Transform.Position);
        Vector3 ahead = camera.Transform.Forward with { Y = 0f };
        if (ahead.LengthSquared() > 1e-6f) ahead = Vector3.Normalize(ahead);
        Vector3 center = OnGround(camera.Transform.Position, camera.Transform.Position + ahead * reach * 0.55f);
        Area = new Vector4(center.X, center.Z, reach, 0.03f);
        camera.ShadowArea = Area.AsVector3();
        int texels = TexelsFor(reach);
        camera.ShadowDetail = (texels, reach, Area.W);
        watcher.Look(camera, texels);
        view.LookFromSun(watcher, Sun.Current.ToSun, center, reach, texels, camera.CullingMask);
        ToPicture = view.ToPicture * InCorner(texels / (float)MostTexels);

        Rlgl.EnableFramebuffer(framebuffer);
        DrawState.SetViewport(0, 0, texels, texels);
        Rlgl.EnableDepthMask();
        Rlgl.ClearScreenBuffers();
        queue.Fill(view);
        queue.Draw(view, surroundings);
        Rlgl.DisableScissorTest();
    }

    /// <summary>
    /// An eye near the ground looks at little of it, closely. The reach changes in steps, or shadows would swim while the camera rises.
    /// </summary>
    static float ReachOf(Vector3 eye)
    {
        float height = Landscape.Current?.Data is { } land ? eye.Y - land.Heights.At(eye.X, eye.Z) : 0f;
        float wanted = Math.Clamp(8f + 12f * height, Nearest, Farthest);
        return Nearest * MathF.Pow(1.25f, MathF.Round(MathF.Log(wanted / Nearest) / MathF.Log(1.25f)));
    }

    /// <summary>
    /// Shadows lie on the ground. Around a point high above it, the sun's picture would miss them by as much as a low sun throws them
    /// aside. Of the ground below the eye and ahead of it the higher one counts, because behind an edge there is less to see.
    /// </summary>
    static Vector3 OnGround(Vector3 eye, Vector3 center) => Landscape.Current?.Data is { } land
        ? center with { Y = MathF.Max(land.Heights.At(eye.X, eye.Z), land.Heights.At(center.X, center.Z)) } : center;

    /// <summary>A near view gets finer texels, but uses only a corner of the picture.</summary>
    static int TexelsFor(float reach) =>
        Math.Min(PictureScale.OfScreen.IsReduced ? MostOfSmallPicture : MostTexels, (int)(1536f * MathF.Sqrt(reach / 15f)));

    /// <summary>Shrinks the range of -1 to 1 towards its lower left corner.</summary>
    static Matrix4x4 InCorner(float share) =>
        Matrix4x4.CreateScale(share, share, 1f) * Matrix4x4.CreateTranslation(share - 1f, share - 1f, 0f);

    void Create()
    {
        generation = Gpu.Generation;
        framebuffer = Rlgl.LoadFramebuffer();
        Texture = Rlgl.LoadTextureDepth(MostTexels, MostTexels, false);
        GpuTexture.SetFilter(Texture, smooth: false, mipmaps: false);
        GpuTexture.SetWrap(Texture, TextureWrap.Edge);
        Rlgl.FramebufferAttach(framebuffer, Texture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
    }
}
