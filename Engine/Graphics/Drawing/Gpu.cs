using System.Collections.Concurrent;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Manages the graphics card's handles for meshes and textures, which become invalid with the window. Their owners compare
/// <see cref="Generation"/> and create new ones for a new window. Handles found by the garbage collector are freed on the drawing thread.
/// </summary>
static class Gpu
{
    static readonly ConcurrentQueue<(int Generation, Action<uint> Free, uint Id)> PendingFrees = new();

    public static readonly Action<uint> FreeVertexArray = Rlgl.UnloadVertexArray;
    public static readonly Action<uint> FreeVertexBuffer = Rlgl.UnloadVertexBuffer;
    public static readonly Action<uint> FreeTexture = Rlgl.UnloadTexture;
    public static readonly Action<uint> FreeFramebuffer = Rlgl.UnloadFramebuffer;

    /// <summary>The number of windows so far; 0 before the first one opens.</summary>
    public static int Generation { get; private set; }

    public static void OnWindowOpened() => Generation++;

    public static void FreeLater(int generation, Action<uint> free, uint id)
    {
        if (id != 0) PendingFrees.Enqueue((generation, free, id));
    }

    public static void FreePending()
    {
        while (PendingFrees.TryDequeue(out (int Generation, Action<uint> Free, uint Id) item))
            if (item.Generation == Generation) item.Free(item.Id);
    }
}
