using System.Numerics;

namespace Plumefrolic;

/// <content>The visible entries and their rows.</content>
public sealed partial class InfinityScrollView
{
    /// <summary>Whether the rows are sorted like their entries, for lists in which they overlap.</summary>
    public bool mbSortSilbing;

    /// <summary>The scale of the rows next to the one in the middle.</summary>
    public float m_SideScale = 1f;

    /// <summary>Shown while there are more entries before the visible ones.</summary>
    [Optional] public SceneObject? m_LeftOrUpBtn;

    [Optional] public SceneObject? m_RightOrDownBtn;

    readonly Dictionary<int, InfinityCell> drawn = [];
    readonly Dictionary<SceneObject, Stack<InfinityCell>> idle = [];

    /// <summary>Rows that have just lost their entry. They aren't hidden at once, because most of them get a new one immediately.</summary>
    readonly List<InfinityCell> spare = [];

    readonly List<int> leaving = [];

    public IReadOnlyDictionary<int, InfinityCell> DrawObject => drawn;

    /// <summary>A component of the current entry's row; null if the row isn't visible.</summary>
    public T? GetCurIdxComponent<T>() where T : class => drawn.GetValueOrDefault(CurIndex)?.Object.Get<T>();

    void UpdateWindow()
    {
        float from = Along(ScrollOffset) - Lead, seen = Along(Rect.Size);
        int lines = Math.Max(m_ColumOrRow, 1);
        int first = FirstReaching(from), end = Math.Min(FirstReaching(from + seen + m_Overhang) + lines, cells.Count);
        first = Math.Max(0, Math.Min(first, end - drawn.Count)); // keeps the number of rows, so that none is hidden and shown again

        foreach (int index in drawn.Keys)
            if (index < first || index >= end) leaving.Add(index);
        foreach (int index in leaving)
        {
            Recycle(drawn[index]);
            drawn.Remove(index);
        }
        leaving.Clear();
        for (int index = first; index < end; index++)
            if (!drawn.ContainsKey(index)) Draw(index);
        HideSpare();

        if (mbSortSilbing)
            for (int index = first; index < end; index++) drawn[index].Transform.MoveToFront();
        foreach (InfinityCell cell in drawn.Values) Adjust(cell, from, seen);
        bool isLonger = Along(Scroll.Range) > 0f;
        m_LeftOrUpBtn?.Active = isLonger && from > 0f;
        m_RightOrDownBtn?.Active = isLonger && from + seen < Along(extent);
    }

    void Adjust(InfinityCell cell, float from, float seen)
    {
        CellView entry = cells[cell.Index];
        float start = Along(entry.Place) - from, length = Along(entry.Size);
        cell.OnNormalize(start / seen, m_ScrollPadding);
        if (m_SideScale == 1f) return;
        float aside = MathF.Min(MathF.Abs(start + length / 2f - seen / 2f) / length, 1f);
        cell.Transform.LocalScale = new Vector3(1f + (m_SideScale - 1f) * aside);
    }

    /// <summary>The first entry that ends at or after a position.</summary>
    int FirstReaching(float distance)
    {
        (int low, int high) = (0, cells.Count);
        while (low < high)
        {
            int center = (low + high) / 2;
            if (cells[center].Far >= distance) high = center;
            else low = center + 1;
        }
        return low;
    }

    void Draw(int index)
    {
        CellView entry = cells[index];
        InfinityCell cell = Spawn(entry.Template);
        // If the row's entry was or is in another row, a touch on it must not continue with the new one.
        if (!Equals(cell.Entry, entry.Entry) && (before.Contains(entry.Entry) || Holds(cell.Entry))) Pointers.Replace(cell.Object);
        (cell.Index, cell.ScrollView, cell.Entry, cell.Object.Name) = (index, this, entry.Entry, NameOf(index));
        drawn[index] = cell;
        Put(cell.Rect, entry);
        cell.SetData(entry.Data);
        cell.Object.Active = true;
    }

    bool Holds(object? entry)
    {
        foreach (CellView cell in cells)
            if (Equals(cell.Entry, entry)) return true;
        return false;
    }

    void Put(UIRect row, in CellView entry)
    {
        row.AnchorMin = row.AnchorMax = new Vector2(StartsAtRight ? 1f : 0f, StartsAtBottom ? 0f : 1f);
        row.Pivot = new Vector2(0.5f); // rows are scaled around their centre
        if (row.Size != entry.Size) row.Resize(entry.Size);
        Vector2 point = entry.Place + entry.Size / 2f + (Upright ? new Vector2(0f, Lead) : new Vector2(Lead, 0f));
        row.AnchoredPosition = new Vector2(StartsAtRight ? -point.X : point.X, StartsAtBottom ? point.Y : -point.Y);
    }

    InfinityCell Spawn(SceneObject template)
    {
        if (idle.TryGetValue(template, out Stack<InfinityCell>? rows) && rows.TryPop(out InfinityCell? known)) return known;
        SceneObject row = template.Copy(Scroll.Content);
        row.Transform.LocalScale = Vector3.One;
        return row.Get<InfinityCell>()
            ?? throw new InvalidOperationException($"{template.Path} isn't a row: it has no {nameof(InfinityCell)}.");
    }

    void Recycle(InfinityCell cell)
    {
        SceneObject template = cells[cell.Index].Template;
        if (!idle.TryGetValue(template, out Stack<InfinityCell>? rows)) idle[template] = rows = [];
        rows.Push(cell);
        spare.Add(cell);
        cell.Index = -1;
    }

    void HideSpare()
    {
        foreach (InfinityCell cell in spare)
            if (cell.Index < 0) cell.Object.Active = false;
        spare.Clear();
    }

    static readonly List<string> Names = [];

    static string NameOf(int index)
    {
        while (Names.Count <= index) Names.Add($"Cell_{Names.Count}");
        return Names[index];
    }
}
