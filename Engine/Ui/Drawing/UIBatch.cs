/*
 * Turns textured quads into as few draw calls as their order allows. Between Begin and End, Clip
 * and Add write corners to an array in memory and cut it into runs, each with one texture and one
 * clip; quads are not reordered, so later ones cover earlier ones. End, or a full array, uploads
 * the corners together and issues one call per run. The corners from first up to cornerCount form
 * the open run, which takes its texture and clip from the fields when it is closed.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Collects rectangles and draws them at the end of a frame, grouped by texture. New pictures are uploaded while the rectangles are
/// collected: between two draw calls, an upload would make a software renderer finish the first call.
/// </summary>
sealed unsafe class UIBatch
{
    /// <summary>
    /// Four corners each make 16384, so the highest index, 16383, fits the ushort indices.
    /// </summary>
    const int MaxQuads = 4096;

    static readonly int Picture = ShaderUniform.GetId("picture");
    static readonly int ScreenSize = ShaderUniform.GetId("screenSize");
    static readonly int Mask = ShaderUniform.GetId("mask");
    static readonly int MaskX = ShaderUniform.GetId("maskX");
    static readonly int MaskY = ShaderUniform.GetId("maskY");
    static readonly int MaskArea = ShaderUniform.GetId("maskArea");
    static readonly int MaskOutside = ShaderUniform.GetId("maskOutside");

    readonly Corner[] corners = new Corner[MaxQuads * 4];
    readonly ShaderProgram plain = Shaders.Get("Ui", [], ShaderVariant.None);
    readonly ShaderProgram masked = Shaders.Get("Ui", ["MASKED"], ShaderVariant.None);
    readonly uint vertexArray;
    readonly uint vertexBuffer;
    Run[] runs = new Run[64];
    int runCount;
    int cornerCount;
    int first;
    uint texture;
    UIClip clip;

    /// <summary>
    /// The constructor passes the field offsets to the graphics card, so order and sizes here must
    /// match its SetAttribute calls.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    struct Corner
    {
        public Vector2 Position;
        public Vector2 Uv;
        public Rgba Color;
    }

    /// <summary>Neighbours that are drawn with one call.</summary>
    readonly record struct Run(uint Texture, UIClip Clip, int First, int Count);

    public UIBatch()
    {
        vertexArray = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(vertexArray);
        vertexBuffer = Rlgl.LoadVertexBuffer(null, corners.Length * sizeof(Corner), true);
        // Attributes refer to the vertex buffer bound at this moment, so it has to be loaded
        // first.
        SetAttribute(ShaderProgram.Position, 2, Rlgl.FLOAT, 0);
        SetAttribute(ShaderProgram.Uv, 2, Rlgl.FLOAT, sizeof(Vector2));
        SetAttribute(ShaderProgram.Color, 4, Rlgl.UNSIGNED_BYTE, 2 * sizeof(Vector2), normalized: true);
        var indices = new ushort[MaxQuads * 6];
        ReadOnlySpan<ushort> order = [0, 1, 2, 0, 2, 3];
        // Two triangles per quad: the second quad (i from 6 to 11) gets 4, 5, 6, 4, 6, 7.
        for (int i = 0; i < indices.Length; i++) indices[i] = (ushort)(i / 6 * 4 + order[i % 6]);
        // The vertex array remembers this index buffer, so it must still be enabled here.
        fixed (ushort* first = indices) Rlgl.LoadVertexBufferElement(first, indices.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    /// <summary>The window that the buffers belong to.</summary>
    public int Generation { get; } = Gpu.Generation;

    /// <summary>How often the graphics card was called in this frame.</summary>
    public int Calls { get; private set; }

    static void SetAttribute(uint attribute, int parts, int type, int offset, bool normalized = false)
    {
        Rlgl.SetVertexAttribute(attribute, parts, type, normalized, sizeof(Corner), offset);
        Rlgl.EnableVertexAttribute(attribute);
    }

    public void Begin()
    {
        Calls = 0;
        clip = UIClip.Everything;
        // Flushes what Raylib has collected itself before the state changes below could affect it.
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        // Colours and pictures arrive already multiplied by their alpha.
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
    }

    public void End()
    {
        Draw();
        Rlgl.DisableScissorTest();
        DrawState.EndWorld();
    }

    /// <summary>Clips everything that is added from now on.</summary>
    public void Clip(in UIClip newClip)
    {
        if (newClip == clip) return;
        // Must come before the assignment, else quads already added would get the new clip.
        CloseRun();
        clip = newClip;
    }

    /// <summary>Adds a parallelogram of pixels from its corner and two edges.</summary>
    public void Add(uint newTexture, Vector2 corner, Vector2 across, Vector2 down, Vector2 uvMin, Vector2 uvMax, Rgba color) =>
        Add(newTexture, [corner, corner + down, corner + down + across, corner + across],
            [uvMin, new Vector2(uvMin.X, uvMax.Y), uvMax, new Vector2(uvMax.X, uvMin.Y)], color);

    /// <summary>Adds any four corners: two of them may be the same for a triangle.</summary>
    public void Add(uint newTexture, ReadOnlySpan<Vector2> positions, ReadOnlySpan<Vector2> uvs, Rgba color)
    {
        // Corners come in fours, so the count meets the length exactly. Drawing early keeps the
        // order and empties the array.
        if (cornerCount == corners.Length) Draw();
        if (newTexture != texture)
        {
            CloseRun();
            texture = newTexture;
        }
        for (int i = 0; i < 4; i++) corners[cornerCount++] = new Corner { Position = positions[i], Uv = uvs[i], Color = color };
    }

    void CloseRun()
    {
        // Several clip or texture changes without a quad between them leave no empty run.
        if (cornerCount == first) return;
        if (runCount == runs.Length) Array.Resize(ref runs, runCount * 2);
        runs[runCount++] = new Run(texture, clip, first, cornerCount - first);
        first = cornerCount;
    }

    void Draw()
    {
        CloseRun();
        Canvas.Use(); // creating a texture for a camera may have changed the driver's target
        if (runCount == 0) return;
        Rlgl.EnableVertexArray(vertexArray);
        fixed (Corner* data = corners) Rlgl.UpdateVertexBuffer(vertexBuffer, data, cornerCount * sizeof(Corner), 0);
        for (int i = 0; i < runCount; i++) Draw(runs[i]);
        (runCount, cornerCount, first) = (0, 0, 0);
    }

    void Draw(in Run run)
    {
        Calls++;
        SetScissor(run.Clip);
        ShaderProgram program = run.Clip.Mask is null ? plain : masked;
        program.Use();
        program.Set(ScreenSize, Screen.Size);
        program.Set(Picture, run.Texture);
        if (run.Clip.Mask is { } mask)
        {
            program.Set(MaskOutside, run.Clip.IsMaskInverted ? 1f : 0f);
            // Each row turns a pixel (x, y, 1) into a share of the mask. For an upright mask 200
            // pixels wide starting at x = 100, MaskX is (1/200, 0, -0.5), so pixel 200 gives 0.5.
            program.Set(MaskX, run.Clip.MaskX);
            program.Set(MaskY, run.Clip.MaskY);
            program.Set(MaskArea, new Vector4(mask.U0, mask.V0, mask.U1, mask.V1));
            program.Set(Mask, mask.Texture);
        }
        // Converts corners to indices: First 8 and Count 4 become offset 12 and 6 indices.
        Rlgl.DrawVertexArrayElements(run.First / 4 * 6, run.Count / 4 * 6, null);
    }

    static void SetScissor(in UIClip clip)
    {
        if (clip.IsUnlimited)
        {
            // The unlimited clip's width would overflow an int in the subtraction below.
            Rlgl.DisableScissorTest();
            return;
        }
        Rlgl.EnableScissorTest();
        // The scissor counts from the bottom of the screen, the clip from the top: with height
        // 720, Top 100 and Bottom 300 give y = 420 and height 200.
        Rlgl.Scissor(clip.Left, Screen.Height - clip.Bottom, clip.Right - clip.Left, clip.Bottom - clip.Top);
    }
}
