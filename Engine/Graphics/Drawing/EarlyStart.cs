namespace Engine;

/// <summary>
/// Where the processor does the graphics card's work, it paints only when a picture is complete, unless it is told to begin. Told so now
/// and then, its painters work while the next triangles are prepared. On a real card this costs nothing.
/// </summary>
static unsafe class EarlyStart
{
    const int TrianglesAtOnce = 30000;

    static int generation;
    static delegate* unmanaged<void> begin;
    static int waiting;

    public static void Count(int triangles)
    {
        waiting += triangles;
        if (waiting < TrianglesAtOnce) return;
        waiting = 0;
        if (generation != Gpu.Generation)
        {
            generation = Gpu.Generation;
            begin = (delegate* unmanaged<void>)DriverCall.Find("glFlush");
        }
        if (begin != null) begin();
    }
}
