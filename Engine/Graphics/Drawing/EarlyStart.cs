namespace Engine;

/// <summary>
/// Where the processor does the graphics card's work, it paints only when a picture is complete, unless it is told to begin. Told so within
/// a large picture, its painters work while the next triangles are prepared. In a small one, waking them twice costs more than that saves.
/// </summary>
static unsafe class EarlyStart
{
    const int TrianglesAtOnce = 60000;

    static int generation;
    static delegate* unmanaged<void> begin;
    static int waiting;

    public static void BeginPicture() => waiting = 0;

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
