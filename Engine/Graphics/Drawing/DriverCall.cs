using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>Calls that the window's library knows but doesn't wrap.</summary>
static unsafe class DriverCall
{
    static readonly nint Library = NativeLibrary.Load(Raylib.NativeLibName, typeof(Raylib).Assembly, null);

    /// <summary>To be asked for each window anew. Null where the library hides its calls, as on some systems.</summary>
    public static void* Find(string name) =>
        NativeLibrary.TryGetExport(Library, $"glad_{name}", out nint variable) ? *(void**)variable : null;
}
