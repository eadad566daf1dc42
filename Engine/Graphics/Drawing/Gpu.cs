using System.Collections.Concurrent;
using Raylib_cs;

namespace Engine;

/// <summary>
/// The graphics card's own numbers for meshes and pictures die with the window. Everything that holds such a number compares
/// <see cref="Generation"/>, and makes its things anew for a new window. What the garbage collector finds goes back on the drawing thread.
/// </summary>
static class Gpu
{
    static readonly ConcurrentQueue<(int Generation, Action<uint> Free, uint Id)> Dropped = new();

    public static readonly Action<uint> FreeVertexArray = Rlgl.UnloadVertexArray;
    public static readonly Action<uint> FreeVertexBuffer = Rlgl.UnloadVertexBuffer;
    public static readonly Action<uint> FreeTexture = Rlgl.UnloadTexture;
    public static readonly Action<uint> FreeFramebuffer = Rlgl.UnloadFramebuffer;

    /// <summary>0 while no window was ever open.</summary>
    public static int Generation { get; private set; }

    public static void OnWindowOpened() => Generation++;

    public static void Drop(int generation, Action<uint> free, uint id)
    {
        if (id != 0) Dropped.Enqueue((generation, free, id));
    }

    public static void FreeDropped()
    {
        while (Dropped.TryDequeue(out (int Generation, Action<uint> Free, uint Id) item))
            if (item.Generation == Generation) item.Free(item.Id);
    }
}
