namespace Engine;

/// <summary>
/// A software renderer only starts to draw when a picture is complete, unless it is flushed earlier. In a large picture, an early flush
/// lets it draw while the next triangles are prepared. In a small one, waking its threads twice costs more than it saves.
/// </summary>
static unsafe class EarlyFlush
{
    const int TrianglesPerFlush = 60000;

    static int generation;
    static delegate* unmanaged<void> flush;
    static int trianglesSinceFlush;

    public static void BeginPicture() => trianglesSinceFlush = 0;

    public static void AddTriangles(int triangles)
    {
        trianglesSinceFlush += triangles;
        if (trianglesSinceFlush < TrianglesPerFlush) return;
        trianglesSinceFlush = 0;
        if (generation != Gpu.Generation)
        {
            generation = Gpu.Generation;
            flush = (delegate* unmanaged<void>)OpenGLFunctions.Find("glFlush");
        }
        if (flush != null) flush();
    }
}
