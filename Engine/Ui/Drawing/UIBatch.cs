using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>Collects rectangles of one texture and hands them to the graphics card together.</summary>
sealed unsafe class UIBatch
{
    const int Quads = 4096;

    const string VertexShader = """
        #version 330
        layout(location = 0) in vec2 place;
        layout(location = 1) in vec2 coordinate;
        layout(location = 2) in vec4 tint;
        uniform vec2 screen;
        uniform vec4 maskX;
        uniform vec4 maskY;
        out vec2 uv;
        out vec2 maskUv;
        out vec4 color;
        void main()
        {
            uv = coordinate;
            color = tint;
            maskUv = vec2(dot(maskX.xy, place) + maskX.z, dot(maskY.xy, place) + maskY.z);
            gl_Position = vec4(place.x / screen.x * 2.0 - 1.0, 1.0 - place.y / screen.y * 2.0, 0.0, 1.0);
        }
        """;

    /// <summary>A mask is a texture laid over the screen: it lets through what lies on it, or what doesn't.</summary>
    const string FragmentShader = """
        #version 330
        in vec2 uv;
        in vec2 maskUv;
        in vec4 color;
        uniform sampler2D picture;
        uniform sampler2D mask;
        uniform vec4 maskArea;
        uniform float maskMode;
        out vec4 result;
        void main()
        {
            result = texture(picture, uv) * color;
            if (maskMode == 0.0) return;
            vec2 inside = step(vec2(0.0), maskUv) * step(maskUv, vec2(1.0));
            float through = inside.x * inside.y * texture(mask, mix(maskArea.xy, maskArea.zw, maskUv)).a;
            result *= maskMode > 0.0 ? through : 1.0 - through;
        }
        """;

    readonly Vertex[] vertices = new Vertex[Quads * 4];
    readonly uint program;
    readonly uint array;
    readonly uint buffer;
    readonly int screenAt, maskXAt, maskYAt, maskAreaAt, maskModeAt, maskAt, pictureAt;
    int count;
    uint texture;
    UIClip clip;

    [StructLayout(LayoutKind.Sequential)]
    struct Vertex
    {
        public Vector2 Place;
        public Vector2 Uv;
        public uint Color;
    }

    public UIBatch()
    {
        program = LoadProgram();
        (screenAt, pictureAt, maskAt) = (Uniform("screen"), Uniform("picture"), Uniform("mask"));
        (maskXAt, maskYAt, maskAreaAt, maskModeAt) = (Uniform("maskX"), Uniform("maskY"), Uniform("maskArea"), Uniform("maskMode"));

        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        buffer = Rlgl.LoadVertexBuffer(null, vertices.Length * sizeof(Vertex), true);
        const int Float = 0x1406, Byte = 0x1401;
        Attribute(0, 2, Float, false, 0);
        Attribute(1, 2, Float, false, sizeof(Vector2));
        Attribute(2, 4, Byte, true, 2 * sizeof(Vector2));
        var corners = new ushort[Quads * 6];
        ReadOnlySpan<ushort> order = [0, 1, 2, 0, 2, 3];
        for (int i = 0; i < corners.Length; i++) corners[i] = (ushort)(i / 6 * 4 + order[i % 6]);
        fixed (ushort* first = corners) Rlgl.LoadVertexBufferElement(first, corners.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    /// <summary>How often the graphics card was called in this frame.</summary>
    public int Calls { get; private set; }

    static uint LoadProgram()
    {
        using var vertex = new Utf8Text(VertexShader);
        using var fragment = new Utf8Text(FragmentShader);
        return Rlgl.LoadShaderCode(vertex.Pointer, fragment.Pointer);
    }

    int Uniform(string name)
    {
        using var text = new Utf8Text(name);
        return Rlgl.GetLocationUniform(program, text.Pointer);
    }

    static void Attribute(uint index, int parts, int type, bool normalised, int offset)
    {
        Rlgl.SetVertexAttribute(index, parts, type, normalised, sizeof(Vertex), offset);
        Rlgl.EnableVertexAttribute(index);
    }

    public void Begin()
    {
        Calls = 0;
        clip = UIClip.Nothing;
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
    }

    public void End()
    {
        Flush();
        Rlgl.DisableScissorTest();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.EnableBackfaceCulling();
    }

    /// <summary>What is added from now on is cut to this.</summary>
    public void Clip(in UIClip wanted)
    {
        if (wanted == clip) return;
        Flush();
        clip = wanted;
    }

    /// <summary>Adds a parallelogram of pixels from its corner and two edges.</summary>
    public void Add(uint from, Vector2 corner, Vector2 across, Vector2 down, Vector2 uvMin, Vector2 uvMax, uint color)
    {
        if (from != texture || count == Quads * 4)
        {
            Flush();
            texture = from;
        }
        Span<Vertex> quad = vertices.AsSpan(count, 4);
        quad[0] = new Vertex { Place = corner, Uv = uvMin, Color = color };
        quad[1] = new Vertex { Place = corner + down, Uv = new Vector2(uvMin.X, uvMax.Y), Color = color };
        quad[2] = new Vertex { Place = corner + across + down, Uv = uvMax, Color = color };
        quad[3] = new Vertex { Place = corner + across, Uv = new Vector2(uvMax.X, uvMin.Y), Color = color };
        count += 4;
    }

    /// <summary>Adds any four corners: two of them may be the same for a triangle.</summary>
    public void Add(uint from, ReadOnlySpan<Vector2> places, ReadOnlySpan<Vector2> uvs, uint color)
    {
        if (from != texture || count == Quads * 4)
        {
            Flush();
            texture = from;
        }
        for (int i = 0; i < 4; i++) vertices[count++] = new Vertex { Place = places[i], Uv = uvs[i], Color = color };
    }

    void Flush()
    {
        if (count == 0) return;
        Calls++;
        if (clip.Whole)
        {
            Rlgl.DisableScissorTest();
        }
        else
        {
            Rlgl.EnableScissorTest();
            Rlgl.Scissor(clip.Left, Screen.Height - clip.Bottom, Math.Max(0, clip.Right - clip.Left), Math.Max(0, clip.Bottom - clip.Top));
        }

        Rlgl.EnableShader(program);
        var size = Screen.Size;
        Rlgl.SetUniform(screenAt, &size, (int)ShaderUniformDataType.Vec2, 1);
        SetSampler(pictureAt, 0, texture);
        SetMask();

        Rlgl.EnableVertexArray(array);
        fixed (Vertex* first = vertices) Rlgl.UpdateVertexBuffer(buffer, first, count * sizeof(Vertex), 0);
        Rlgl.DrawVertexArrayElements(0, count / 4 * 6, null);
        Rlgl.DisableVertexArray();
        Rlgl.ActiveTextureSlot(1);
        Rlgl.DisableTexture();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
        count = 0;
    }

    void SetMask()
    {
        float mode = clip.Mask is null ? 0f : clip.Outside ? -1f : 1f;
        Rlgl.SetUniform(maskModeAt, &mode, (int)ShaderUniformDataType.Float, 1);
        if (clip.Mask is not { } mask) return;
        var (x, y) = (new Vector4(clip.MaskX, 0f), new Vector4(clip.MaskY, 0f));
        var area = new Vector4(mask.U0, mask.V0, mask.U1, mask.V1);
        Rlgl.SetUniform(maskXAt, &x, (int)ShaderUniformDataType.Vec4, 1);
        Rlgl.SetUniform(maskYAt, &y, (int)ShaderUniformDataType.Vec4, 1);
        Rlgl.SetUniform(maskAreaAt, &area, (int)ShaderUniformDataType.Vec4, 1);
        SetSampler(maskAt, 1, mask.Texture);
    }

    static void SetSampler(int place, int slot, uint texture)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Rlgl.SetUniform(place, &slot, (int)ShaderUniformDataType.Int, 1);
    }
}
