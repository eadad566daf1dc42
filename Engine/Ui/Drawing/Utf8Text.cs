using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A text in the form that native libraries read.</summary>
readonly unsafe struct Utf8Text(string text) : IDisposable
{
    public sbyte* Pointer { get; } = (sbyte*)Marshal.StringToCoTaskMemUTF8(text);

    public void Dispose() => Marshal.FreeCoTaskMem((nint)Pointer);
}
