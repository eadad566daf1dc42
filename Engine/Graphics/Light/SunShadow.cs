using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// The sun's own picture of what is near the camera: where another thing is nearer to the sun, there is shadow. Far away the landscape's
/// baked shadows take over.
/// </summary>
sealed unsafe class SunShadow
{
    /// <summary>Three centimetres a texel are sharp enough; nearer views use only a corner of the picture.</summary>
    const float Texel = 0.03125f;
    const int MostTexels = 2048;

    readonly DrawQueue queue = new();
    int generation;
    uint framebuffer;

    readonly View view = new();

    /// <summary>From the world to the sun's picture, between -1 and 1.</summary>
    public Matrix4x4 ToPicture { get; private set; }

    public uint Texture { get; private set; }

    /// <summary>Centre (x and z), half-width, and how far surfaces step towards the light before they compare.</summary>
    public Vector4 Area { get; private set; }

    public void Draw(Camera camera, Surroundings surroundings)
    {
        if (generation != Gpu.Generation) Create();
        float reach = camera.ShadowReach;
        Area = new Vector4(0f, 0f, reach, 0.03f);
        if (reach <= 0f) return;
        Vector3 ahead = camera.Transform.Forward with { Y = 0f };
        if (ahead.LengthSquared() > 1e-6f) ahead = Vector3.Normalize(ahead);
        Vector3 center = camera.Transform.Position + ahead * reach * 0.55f;
        Area = new Vector4(center.X, center.Z, reach, 0.03f);
        int texels = Math.Min(MostTexels, (int)(2f * reach / Texel));
        view.LookFromSun(Sun.Current.ToSun, center, reach, texels, camera.CullingMask);
        ToPicture = view.ToPicture * InCorner(texels / (float)MostTexels);

        Rlgl.EnableFramebuffer(framebuffer);
        DrawState.SetViewport(0, 0, texels, texels);
        Rlgl.EnableDepthMask();
        Rlgl.ClearScreenBuffers();
        queue.Fill(view);
        queue.Draw(view, surroundings);
        Rlgl.DisableScissorTest();
    }

    /// <summary>Shrinks the range of -1 to 1 towards its lower left corner.</summary>
    static Matrix4x4 InCorner(float share) => Matrix4x4.CreateScale(share, share, 1f) * Matrix4x4.CreateTranslation(share - 1f, share - 1f, 0f);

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
