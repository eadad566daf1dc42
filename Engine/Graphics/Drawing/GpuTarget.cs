using Raylib_cs;

namespace Engine;

/// <summary>The framebuffer behind a render texture, made anew when the texture gets another size.</summary>
sealed unsafe class GpuTarget(bool hasDepth)
{
    int generation;
    int width;
    int height;

    ~GpuTarget() => Drop();

    public uint Texture { get; private set; }

    public uint Framebuffer { get; private set; }

    /// <summary>How far away everything in the picture is, if that was kept.</summary>
    public uint Depth { get; private set; }

    public GpuTarget Fetch(RenderTexture texture)
    {
        if (generation != Gpu.Generation || (width, height) != (texture.Width, texture.Height)) Create(texture);
        return this;
    }

    void Create(RenderTexture texture)
    {
        Drop();
        (generation, width, height) = (Gpu.Generation, texture.Width, texture.Height);
        Framebuffer = Rlgl.LoadFramebuffer();
        Texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        GpuTexture.SetFilter(Texture, smooth: true, mipmaps: false);
        GpuTexture.SetWrap(Texture, TextureWrap.Edge);
        Rlgl.FramebufferAttach(Framebuffer, Texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        if (!hasDepth) return;
        Depth = Rlgl.LoadTextureDepth(width, height, false);
        Rlgl.FramebufferAttach(Framebuffer, Depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
    }

    public void Drop()
    {
        // The card's own bookkeeping frees the depth buffer together with its framebuffer.
        Gpu.Drop(generation, Gpu.FreeFramebuffer, Framebuffer);
        Gpu.Drop(generation, Gpu.FreeTexture, Texture);
        (Framebuffer, Texture, Depth, width, height) = (0, 0, 0, 0, 0);
    }
}
