using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// The sun's own picture of what is near the camera: where another thing is nearer to the sun, there is shadow. Far away the landscape's
/// baked shadows take over.
/// </summary>
sealed unsafe class SunShadow
{
    const int Texels = 2048;

    readonly DrawQueue queue = new();
    int generation;
    uint framebuffer;

    public View View { get; } = new();

    public uint Texture { get; private set; }

    /// <summary>Centre (x and z), half-width, and how far surfaces step towards the light before they compare.</summary>
    public Vector4 Area { get; private set; }

    public void Draw(Camera camera, float reach)
    {
        if (generation != Gpu.Generation) Create();
        Vector3 ahead = camera.Transform.Forward with { Y = 0f };
        if (ahead.LengthSquared() > 1e-6f) ahead = Vector3.Normalize(ahead);
        Vector3 center = camera.Transform.Position + ahead * reach * 0.55f;
        Area = new Vector4(center.X, center.Z, reach, 0.03f);
        View.LookFromSun(Sun.Current.ToSun, center, reach, Texels, camera.CullingMask);

        Rlgl.EnableFramebuffer(framebuffer);
        Rlgl.Viewport(0, 0, Texels, Texels);
        Rlgl.EnableDepthMask();
        Rlgl.ClearScreenBuffers();
        queue.Fill(View);
        queue.Draw(View, this);
    }

    void Create()
    {
        generation = Gpu.Generation;
        framebuffer = Rlgl.LoadFramebuffer();
        Texture = Rlgl.LoadTextureDepth(Texels, Texels, false);
        GpuTexture.SetFilter(Texture, smooth: false, mipmaps: false);
        GpuTexture.SetWrap(Texture, TextureWrap.Edge);
        Rlgl.FramebufferAttach(framebuffer, Texture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
    }
}
