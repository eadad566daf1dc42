namespace Engine;

/// <summary>All canvases together: laid out after the frames of all components, then drawn in their order.</summary>
public static class UICanvases
{
    static readonly List<UICanvas> Shown = [];
    static readonly UIPainter Painter = new();

    static UICanvases()
    {
        Loop.InputRead += Pointers.Update;
        Loop.Presenting += Layouts.UpdateAll;
        Screen.Resized += FitScreen;
        Painters.Add(Painters.Ui, Draw);
    }

    /// <summary>Canvases from back to front.</summary>
    internal static IReadOnlyList<UICanvas> Canvases => Shown;

    /// <summary>How often the graphics card was called for the last picture.</summary>
    public static int DrawCalls { get; private set; }

    internal static void Add(UICanvas canvas) => Shown.Add(canvas);

    internal static void Remove(UICanvas canvas) => Shown.Remove(canvas);

    static void FitScreen()
    {
        foreach (UICanvas canvas in Shown) canvas.FitScreen();
    }

    static void Draw()
    {
        Sort();
        Layouts.UpdateAll();
        UIAtlas.DropOutdated();
        Painter.Begin();
        for (int i = 0; i < Shown.Count; i++) Shown[i].Paint(Painter);
        Painter.End();
        DrawCalls = Painter.Calls;
    }

    /// <summary>Insertion sort, because there are few canvases and their order rarely changes. It is stable and doesn't allocate.</summary>
    internal static void Sort()
    {
        for (int i = 1; i < Shown.Count; i++)
            for (int k = i; k > 0 && Shown[k - 1].Order > Shown[k].Order; k--) (Shown[k - 1], Shown[k]) = (Shown[k], Shown[k - 1]);
    }
}
