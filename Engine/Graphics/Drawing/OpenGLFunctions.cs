using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>OpenGL functions that the window library loads but doesn't wrap.</summary>
static unsafe class OpenGLFunctions
{
    static readonly nint Library = NativeLibrary.Load(Raylib.NativeLibName, typeof(Raylib).Assembly, null);

    /// <summary>Must be called again for each new window. Returns null where the library hides its functions, as on some systems.</summary>
    public static void* Find(string name) =>
        NativeLibrary.TryGetExport(Library, $"glad_{name}", out nint variable) ? *(void**)variable : null;
}
