using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Stores all small pictures of the UI in a few large textures, so that a screen needs only a handful of draw calls. Pictures are only
/// added; when the screen's scale changes or the space runs out, all are dropped and drawn again when needed.
/// </summary>
static class UIAtlas
{
    const int PageSize = 2048;
    const int MaxPages = 6;

    /// <summary>Larger pictures get their own texture.</summary>
    const int MaxSharedSize = 1024;

    static readonly List<Page> Pages = [];
    static readonly List<uint> StandaloneTextures = [];
    static float usedScale;
    static int windowGeneration;

    /// <summary>Rises whenever all pictures were dropped.</summary>
    public static int Generation { get; private set; } = 1;

    /// <summary>Called between frames, when no picture is waiting to be drawn.</summary>
    public static void DropOutdated()
    {
        if (windowGeneration != Gpu.Generation)
        {
            windowGeneration = Gpu.Generation;
            Pages.Clear();
            StandaloneTextures.Clear();
            Generation++;
        }
        if (usedScale == UISpace.Scale && Pages.Count <= MaxPages && StandaloneTextures.Count <= MaxPages * 4) return;
        usedScale = UISpace.Scale;
        DropAll();
    }

    static void DropAll()
    {
        foreach (Page page in Pages) Rlgl.UnloadTexture(page.Texture);
        foreach (uint texture in StandaloneTextures) Rlgl.UnloadTexture(texture);
        Pages.Clear();
        StandaloneTextures.Clear();
        Generation++;
    }

    public static unsafe Raster Add(SKBitmap bitmap)
    {
        (int width, int height) = (bitmap.Width, bitmap.Height);
        SkiaHelpers.ConvertToRgba(bitmap);
        if (width > MaxSharedSize || height > MaxSharedSize)
        {
            uint texture = LoadTexture(bitmap.GetPixels().ToPointer(), width, height);
            StandaloneTextures.Add(texture);
            return new Raster(texture, 0f, 0f, 1f, 1f, width, height);
        }

        (Page page, int x, int y) = FindPlace(width, height);
        Rlgl.UpdateTexture(page.Texture, x, y, width, height, PixelFormat.UncompressedR8G8B8A8, bitmap.GetPixels().ToPointer());
        const float Unit = 1f / PageSize;
        return new Raster(page.Texture, x * Unit, y * Unit, (x + width) * Unit, (y + height) * Unit, width, height);
    }

    static (Page, int X, int Y) FindPlace(int width, int height)
    {
        foreach (Page page in Pages)
            if (page.TryReserve(width, height) is var (x, y)) return (page, x, y);
        var newPage = new Page();
        Pages.Add(newPage);
        (int left, int top) = newPage.TryReserve(width, height)!.Value;
        return (newPage, left, top);
    }

    static unsafe uint LoadTexture(void* pixels, int width, int height)
    {
        uint texture = Rlgl.LoadTexture(pixels, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        GpuTexture.SetFilter(texture, smooth: true, mipmaps: false);
        GpuTexture.SetWrap(texture, TextureWrap.Edge);
        return texture;
    }

    /// <summary>A texture filled in rows of similar height.</summary>
    sealed unsafe class Page
    {
        /// <summary>Free pixels between pictures, so that blending never reaches a neighbour.</summary>
        const int Gap = 1;

        readonly List<Row> rows = [];
        int usedHeight;

        public uint Texture { get; } = LoadTexture(null, PageSize, PageSize);

        struct Row
        {
            public int Y, Height, UsedWidth;
        }

        public (int X, int Y)? TryReserve(int width, int height)
        {
            (width, height) = (width + Gap, height + Gap);
            int best = -1;
            for (int i = 0; i < rows.Count; i++)
            {
                Row row = rows[i];
                if (row.Height >= height && row.Height <= height + 8 + height / 4 && row.UsedWidth + width <= PageSize
                    && (best < 0 || row.Height < rows[best].Height)) best = i;
            }
            if (best < 0)
            {
                if (usedHeight + height > PageSize) return null;
                rows.Add(new Row { Y = usedHeight, Height = height });
                usedHeight += height;
                best = rows.Count - 1;
            }
            Row chosen = rows[best];
            int x = chosen.UsedWidth;
            chosen.UsedWidth += width;
            rows[best] = chosen;
            return (x, chosen.Y);
        }
    }
}
