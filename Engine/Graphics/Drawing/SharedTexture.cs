using Raylib_cs;

namespace Engine;

/// <summary>
/// The textures that many shaders read. Each keeps its place on the card for the whole view; materials use the places below.
/// </summary>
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
        Rlgl.ActiveTextureSlot(0); // flat drawing empties the active place
    }
}
