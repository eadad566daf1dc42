using System.Reflection;
using System.Security.Cryptography;

namespace Plumefrolic.Content;

/// <summary>The code that checks the content, and that the content is checked against.</summary>
static class CompiledCode
{
    static readonly Assembly[] Assemblies =
        [typeof(CompiledCode).Assembly, typeof(PathData).Assembly, typeof(MessageId).Assembly, typeof(Engine.Assets).Assembly];

    /// <summary>Changes with each change of the code. As a job's version, it lets the job check unchanged sources again.</summary>
    public static int Version { get; } = BitConverter.ToInt32(SHA256.HashData(
        [.. Assemblies.SelectMany(static assembly => assembly.ManifestModule.ModuleVersionId.ToByteArray())]));
}
