using Raylib_cs;

namespace Engine;

/// <summary>Textures that many shaders use. Each has a fixed slot for the whole view; materials use the slots below.</summary>
enum SharedTexture
{
    Shadow = 8,
    Noise,
    Lies,
    Colors,
    Mirror,
}

static class SharedTextures
{
    public static void Bind(SharedTexture texture, uint id)
    {
        Rlgl.ActiveTextureSlot((int)texture);
        Rlgl.EnableTexture(id);
        Rlgl.ActiveTextureSlot(0); // 2D drawing clears the active slot
    }
}
