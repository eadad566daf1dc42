using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Draws one picture over the whole of another.</summary>
static unsafe class FullScreenPass
{
    static readonly Material EvenAreaMaterial = new("Smooth");
    static readonly Material SmoothMaterial = new("Smooth");
    static readonly Material EnlargeMaterial = new("Enlarge");
    static readonly Material DissolveMaterial = new("Enlarge");
    static readonly Material CircleMaterial = new("Enlarge");
    static readonly Material BlurMaterial = new("Smooth");
    static readonly Material FocusMaterial = new("Focus");

    static readonly int Source = ShaderUniform.GetId("picture");
    static readonly int OlderPicture = ShaderUniform.GetId("olderPicture");
    static readonly int OlderShare = ShaderUniform.GetId("olderShare");
    static readonly int PixelSize = ShaderUniform.GetId("pixelSize");
    static readonly int Depth = ShaderUniform.GetId("depth");
    static readonly int Lens = ShaderUniform.GetId("lens");

    /// <summary>One triangle that reaches beyond all corners, which lie at -1 and 1.</summary>
    static readonly Mesh Triangle = new("Cover", [Corner(-1f, -1f), Corner(3f, -1f), Corner(-1f, 3f)], [0, 1, 2]);

    /// <summary>The same as a rectangle without excess area.</summary>
    static readonly Mesh Rectangle =
        new("CoverRectangle", [Corner(-1f, -1f), Corner(1f, -1f), Corner(1f, 1f), Corner(-1f, 1f)], [0, 1, 2, 0, 2, 3]);

    static FullScreenPass()
    {
        EvenAreaMaterial.SetKeyword("EVEN", true);
        DissolveMaterial.SetKeyword("DISSOLVE", true);
        CircleMaterial.SetKeyword("CIRCLE", true);
        BlurMaterial.SetKeyword("TRACE", true);
    }

    static Vertex Corner(float x, float y) =>
        new(new Vector3(x, y, 0f), Vector3.UnitZ, new Vector2((x + 1f) / 2f, (1f - y) / 2f), Rgba.White);

    /// <summary>Smooths edges over a copy of the picture. The target's depth excludes pixels without edges.</summary>
    public static void SmoothEdges(uint source, int width, int height)
    {
        Begin(EvenAreaMaterial, width, height).Set(Source, source);
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.ColorMask(false, false, false, false);
        Rlgl.ClearScreenBuffers();
        End(Triangle);
        Begin(SmoothMaterial, width, height).Set(Source, source);
        Rlgl.EnableDepthTest();
        End(Triangle);
    }

    /// <summary>Brings a picture to the size of the window.</summary>
    public static void Enlarge(uint source, int width, int height)
    {
        Begin(EnlargeMaterial, width, height).Set(Source, source);
        End(Rectangle);
    }

    /// <summary>Blends two pictures on the screen.</summary>
    /// <param name="fraction">The share of the second picture.</param>
    public static void Mix(uint source, uint older, float fraction, int width, int height) =>
        Mix(Engine.Dissolve.IsCircle ? CircleMaterial : DissolveMaterial, source, older, fraction, width, height);

    /// <summary>The same into a texture of the same size.</summary>
    public static void Blur(uint source, uint older, float fraction, int width, int height) =>
        Mix(BlurMaterial, source, older, fraction, width, height);

    static void Mix(Material material, uint source, uint older, float fraction, int width, int height)
    {
        ShaderProgram program = Begin(material, width, height);
        program.Set(Source, source);
        program.Set(OlderPicture, older);
        program.Set(OlderShare, fraction);
        program.Set(PixelSize, Vector2.One / new Vector2(width, height));
        End(Triangle);
    }

    /// <param name="lens">Distances in metres: the nearest and the farthest that are drawn, and the one in focus.</param>
    public static void Focus(uint source, uint depth, Vector3 lens, int width, int height)
    {
        ShaderProgram program = Begin(FocusMaterial, width, height);
        program.Set(Source, source);
        program.Set(Depth, depth);
        program.Set(Lens, lens);
        program.Set(PixelSize, Vector2.One / new Vector2(width, height));
        End(Triangle);
    }

    static ShaderProgram Begin(Material material, int width, int height)
    {
        Rlgl.ColorMask(true, true, true, true);
        Rlgl.DisableDepthTest();
        Rlgl.DisableColorBlend();
        Rlgl.DisableBackfaceCulling();
        Rlgl.Viewport(0, 0, width, height);
        ShaderProgram program = material.GetProgram(ShaderVariant.None);
        program.Use();
        return program;
    }

    static void End(Mesh shape)
    {
        shape.Gpu.Bind(shape);
        Rlgl.DrawVertexArrayElements(0, shape.Indices.Length, null);
        Rlgl.EnableDepthTest();
    }
}
