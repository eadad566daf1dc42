using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>Collects rectangles of one texture and hands them to the graphics card together.</summary>
sealed unsafe class UIBatch
{
    const int Quads = 4096;

    static readonly int Picture = ShaderValue.Number("picture");
    static readonly int ScreenSize = ShaderValue.Number("screenSize");
    static readonly int Mask = ShaderValue.Number("mask");
    static readonly int MaskX = ShaderValue.Number("maskX");
    static readonly int MaskY = ShaderValue.Number("maskY");
    static readonly int MaskArea = ShaderValue.Number("maskArea");
    static readonly int MaskOutside = ShaderValue.Number("maskOutside");

    readonly Corner[] corners = new Corner[Quads * 4];
    readonly ShaderProgram plain = Shaders.Get("Ui", [], ShaderForm.None);
    readonly ShaderProgram masked = Shaders.Get("Ui", ["MASKED"], ShaderForm.None);
    readonly uint array;
    readonly uint buffer;
    int count;
    uint texture;
    UICut clip;

    [StructLayout(LayoutKind.Sequential)]
    struct Corner
    {
        public Vector2 Place;
        public Vector2 Uv;
        public Rgba Color;
    }

    public UIBatch()
    {
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        buffer = Rlgl.LoadVertexBuffer(null, corners.Length * sizeof(Corner), true);
        Describe(ShaderProgram.Position, 2, Rlgl.FLOAT, 0);
        Describe(ShaderProgram.Uv, 2, Rlgl.FLOAT, sizeof(Vector2));
        Describe(ShaderProgram.Color, 4, Rlgl.UNSIGNED_BYTE, 2 * sizeof(Vector2), normalized: true);
        var indices = new ushort[Quads * 6];
        ReadOnlySpan<ushort> order = [0, 1, 2, 0, 2, 3];
        for (int i = 0; i < indices.Length; i++) indices[i] = (ushort)(i / 6 * 4 + order[i % 6]);
        fixed (ushort* first = indices) Rlgl.LoadVertexBufferElement(first, indices.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    /// <summary>The window that the buffers belong to.</summary>
    public int Generation { get; } = Gpu.Generation;

    /// <summary>How often the graphics card was called in this frame.</summary>
    public int Calls { get; private set; }

    static void Describe(uint attribute, int parts, int type, int offset, bool normalized = false)
    {
        Rlgl.SetVertexAttribute(attribute, parts, type, normalized, sizeof(Corner), offset);
        Rlgl.EnableVertexAttribute(attribute);
    }

    public void Begin()
    {
        Calls = 0;
        clip = UICut.Everything;
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
    }

    public void End()
    {
        Flush();
        Rlgl.DisableScissorTest();
        DrawState.EndWorld();
    }

    /// <summary>What is added from now on is cut to this.</summary>
    public void Clip(in UICut wanted)
    {
        if (wanted == clip) return;
        Flush();
        clip = wanted;
    }

    /// <summary>Adds a parallelogram of pixels from its corner and two edges.</summary>
    public void Add(uint from, Vector2 corner, Vector2 across, Vector2 down, Vector2 uvMin, Vector2 uvMax, Rgba color) =>
        Add(from, [corner, corner + down, corner + down + across, corner + across],
            [uvMin, new Vector2(uvMin.X, uvMax.Y), uvMax, new Vector2(uvMax.X, uvMin.Y)], color);

    /// <summary>Adds any four corners: two of them may be the same for a triangle.</summary>
    public void Add(uint from, ReadOnlySpan<Vector2> places, ReadOnlySpan<Vector2> uvs, Rgba color)
    {
        if (from != texture || count == corners.Length)
        {
            Flush();
            texture = from;
        }
        for (int i = 0; i < 4; i++) corners[count++] = new Corner { Place = places[i], Uv = uvs[i], Color = color };
    }

    void Flush()
    {
        if (count == 0) return;
        Calls++;
        Cut();
        ShaderProgram program = clip.Mask is null ? plain : masked;
        program.Use();
        program.Set(ScreenSize, Screen.Size);
        program.Set(Picture, texture);
        if (clip.Mask is { } mask)
        {
            program.Set(MaskOutside, clip.Outside ? 1f : 0f);
            program.Set(MaskX, clip.MaskX);
            program.Set(MaskY, clip.MaskY);
            program.Set(MaskArea, new Vector4(mask.U0, mask.V0, mask.U1, mask.V1));
            program.Set(Mask, mask.Texture);
        }
        Rlgl.EnableVertexArray(array);
        fixed (Corner* first = corners) Rlgl.UpdateVertexBuffer(buffer, first, count * sizeof(Corner), 0);
        Rlgl.DrawVertexArrayElements(0, count / 4 * 6, null);
        count = 0;
    }

    void Cut()
    {
        if (clip.Whole)
        {
            Rlgl.DisableScissorTest();
            return;
        }
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(clip.Left, Screen.Height - clip.Bottom, clip.Right - clip.Left, clip.Bottom - clip.Top);
    }
}
