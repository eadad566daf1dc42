namespace Engine;

/// <summary>A texture that cameras draw into. Without a window it keeps its size and stays empty.</summary>
public sealed class RenderTexture : Texture
{
    readonly GpuTarget gpu = new();

    public RenderTexture(string name, int width, int height, bool depth = true) : base(name, width, height) => HasDepth = depth;

    public bool HasDepth { get; }

    public void Resize(int width, int height)
    {
        if (width > 0 && height > 0) (Width, Height) = (width, height);
    }

    internal override uint Id => gpu.Fetch(this).Texture;

    internal uint Framebuffer => gpu.Fetch(this).Framebuffer;
}
