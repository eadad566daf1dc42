using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>The picture of the world before it goes to the screen, drawn as large as the frame time allows.</summary>
sealed unsafe class ScreenPicture
{
    static readonly int Source = ShaderValue.Number("picture");
    static readonly int PixelSize = ShaderValue.Number("pixelSize");

    /// <summary>One triangle that covers the whole screen, its corners given in the picture's own range of -1 to 1.</summary>
    readonly Mesh cover = new("Cover", [Corner(-1f, -1f), Corner(3f, -1f), Corner(-1f, 3f)], [0, 1, 2]);

    readonly RenderTexture smooth = new("Smooth world", 1138, 640, depth: false);

    public RenderTexture Texture { get; } = new("World", 1138, 640);

    static Vertex Corner(float x, float y) => new(new Vector3(x, y, 0f), Vector3.UnitZ, new Vector2((x + 1f) / 2f, (1f - y) / 2f), Rgba.White);

    public void Prepare()
    {
        float scale = PictureScale.Current;
        Texture.Resize((int)(Screen.Width * scale), (int)(Screen.Height * scale));
        smooth.Resize(Texture.Width, Texture.Height);
    }

    /// <summary>Smooths the edges, then fills the screen.</summary>
    public void Show()
    {
        Rlgl.DisableColorBlend();
        Rlgl.DisableBackfaceCulling();
        cover.Gpu.Bind(cover);
        Rlgl.EnableFramebuffer(smooth.Framebuffer);
        Cover("Smooth", Texture, smooth.Width, smooth.Height);
        Rlgl.DisableFramebuffer();
        Cover("Enlarge", smooth, Screen.Width, Screen.Height);
        DrawState.EndWorld();
    }

    static void Cover(string shader, RenderTexture source, int width, int height)
    {
        Rlgl.Viewport(0, 0, width, height);
        ShaderProgram program = Shaders.Get(shader, [], ShaderForm.None);
        program.Use();
        program.Set(Source, source.Id);
        program.Set(PixelSize, Vector2.One / source.Size);
        Rlgl.DrawVertexArrayElements(0, 3, null);
    }
}
