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

    public RenderTexture Texture { get; } = new("World", 1138, 640);

    static Vertex Corner(float x, float y) => new(new Vector3(x, y, 0f), Vector3.UnitZ, new Vector2((x + 1f) / 2f, (1f - y) / 2f), Rgba.White);

    public void Prepare()
    {
        float scale = PictureScale.Current;
        Texture.Resize((int)(Screen.Width * scale), (int)(Screen.Height * scale));
    }

    /// <summary>Smooths the edges and fills the screen.</summary>
    public void Show()
    {
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, Screen.Width, Screen.Height);
        ShaderProgram program = Shaders.Get("Smooth", [], ShaderForm.None);
        program.Use();
        program.Set(Source, Texture.Id);
        program.Set(PixelSize, Vector2.One / Texture.Size);
        Rlgl.DisableColorBlend();
        Rlgl.DisableBackfaceCulling();
        cover.Gpu.Bind(cover);
        Rlgl.DrawVertexArrayElements(0, 3, null);
        DrawState.EndWorld();
    }
}
