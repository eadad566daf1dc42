using Raylib_cs;

namespace Engine;

/// <summary>A texture on the graphics card, sent when first drawn and again after each change.</summary>
sealed unsafe class GpuTexture
{
    const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;

    int generation;
    int version = -1;
    uint id;

    ~GpuTexture() => Gpu.FreeLater(generation, Gpu.FreeTexture, id);

    public uint GetUpToDateId(Texture texture)
    {
        if (generation == Gpu.Generation && version == texture.Version) return id;
        Rlgl.ActiveTextureSlot(0); // the upload unbinds the texture in the active slot
        fixed (byte* pixels = texture.Pixels)
        {
            if (generation == Gpu.Generation) Rlgl.UpdateTexture(id, 0, 0, texture.Width, texture.Height, Format, pixels);
            else id = Rlgl.LoadTexture(pixels, texture.Width, texture.Height, Format, 1);
        }
        (generation, version) = (Gpu.Generation, texture.Version);
        int levels = 1;
        if (texture.Mipmaps) Rlgl.GenTextureMipmaps(id, texture.Width, texture.Height, Format, &levels);
        SetFilter(id, texture.Smooth, levels > 1);
        SetWrap(id, texture.Wrap);
        return id;
    }

    public static void SetFilter(uint id, bool smooth, bool mipmaps)
    {
        int filter = smooth ? Rlgl.TEXTURE_FILTER_LINEAR : Rlgl.TEXTURE_FILTER_NEAREST;
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, filter);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, mipmaps ? Rlgl.TEXTURE_FILTER_LINEAR_MIP_NEAREST : filter);
    }

    public static void SetWrap(uint id, TextureWrap wrap)
    {
        int mode = wrap == TextureWrap.Repeat ? Rlgl.TEXTURE_WRAP_REPEAT : Rlgl.TEXTURE_WRAP_CLAMP;
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, mode);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, mode);
    }
}
