using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Up to four bones that move a vertex. The weights add up to 255.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct VertexSkin
{
    public byte Bone0, Bone1, Bone2, Bone3;
    public byte Weight0, Weight1, Weight2, Weight3;

    internal const int Size = 8;
}
