using System.Reflection;
using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Builds shader programs from the embedded sources: "Toon" is Toon.vertex.glsl with Toon.fragment.glsl. `#include "name"` inserts another
/// source, and each keyword becomes a definition, so that one source provides several variants, each compiled on first use.
/// </summary>
static unsafe class Shaders
{
    const string Folder = "Engine.Graphics.Shaders.";

    /// <summary>The numbers of OpenGL's shader stages.</summary>
    const int VertexStage = 0x8B31, FragmentStage = 0x8B30;

    static readonly Dictionary<string, ShaderProgram> Programs = [];
    static int generation;

    public static ShaderProgram Get(string shader, IEnumerable<string> keywords, ShaderVariant variant)
    {
        if (generation != Gpu.Generation)
        {
            Programs.Clear();
            generation = Gpu.Generation;
        }
        string header = CreateHeader(keywords, variant);
        string key = shader + header;
        if (!Programs.TryGetValue(key, out ShaderProgram? program)) Programs[key] = program = Build(shader, header);
        return program;
    }

    static string CreateHeader(IEnumerable<string> keywords, ShaderVariant variant)
    {
        var header = new StringBuilder("#version 330\n#extension GL_ARB_texture_gather : enable\n");
        foreach (string keyword in keywords) header.Append("#define ").Append(keyword).Append('\n');
        foreach (ShaderVariant flag in Enum.GetValues<ShaderVariant>())
            if ((variant & flag) != 0) header.Append("#define ").Append(flag.ToString().ToUpperInvariant()).Append('\n');
        return header.ToString();
    }

    static ShaderProgram Build(string shader, string header)
    {
        uint vertex = Compile(header + "#define VERTEX\n" + ReadSource(shader + ".vertex"), VertexStage);
        uint fragment = Compile(header + ReadSource(shader + ".fragment"), FragmentStage);
        uint program = vertex == 0 || fragment == 0 ? 0 : Rlgl.LoadShaderProgram(vertex, fragment);
        if (program == 0) Log.Error($"The shader '{shader}' doesn't compile ({header.ReplaceLineEndings(" ").Trim()}).");
        return new ShaderProgram(program);
    }

    static uint Compile(string source, int stage)
    {
        fixed (byte* text = Encoding.UTF8.GetBytes(source + '\0')) return Rlgl.CompileShader((sbyte*)text, stage);
    }

    static string ReadSource(string name)
    {
        using Stream stream = Assembly.GetExecutingAssembly().GetManifestResourceStream($"{Folder}{name}.glsl")
            ?? throw new ArgumentException($"There is no shader source '{name}'.");
        using var reader = new StreamReader(stream);
        var source = new StringBuilder();
        while (reader.ReadLine() is { } line)
        {
            if (line.StartsWith("#include", StringComparison.Ordinal)) line = ReadSource(line.Split('"')[1]);
            source.Append(line).Append('\n');
        }
        return source.ToString();
    }
}
