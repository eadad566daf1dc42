namespace Engine;

/// <summary>Everything that draws to the screen, in order: the 3D cameras, then the UI. They aren't called without a window.</summary>
public static class Painters
{
    public const int World = 0;
    public const int Ui = 100;

    static readonly List<(int Order, Action Draw)> All = [(World, WorldPainter.Draw)];

    public static void Add(int order, Action draw)
    {
        int index = All.FindIndex(painter => painter.Order > order);
        All.Insert(index < 0 ? All.Count : index, (order, draw));
    }

    internal static void Draw()
    {
        for (int i = 0; i < All.Count; i++) All[i].Draw();
    }
}
