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

    readonly Dictionary<int, InfinityCell> visibleCells = [];
    readonly Dictionary<SceneObject, Stack<InfinityCell>> idleCells = [];

    /// <summary>Rows that have just lost their entry. They aren't hidden at once, because most of them get a new one immediately.</summary>
    readonly List<InfinityCell> releasedCells = [];

    readonly List<int> hiddenIndexes = [];

    public IReadOnlyDictionary<int, InfinityCell> DrawObject => visibleCells;

    /// <summary>A component of the current entry's row; null if the row isn't visible.</summary>
    public T? GetCurIdxComponent<T>() where T : class => visibleCells.GetValueOrDefault(CurIndex)?.Object.Get<T>();

    void UpdateWindow()
    {
        float windowStart = Along(ScrollOffset) - EndSpace, windowLength = Along(Rect.Size);
        int lines = Math.Max(m_ColumOrRow, 1);
        int first = FindFirstReaching(windowStart),
            end = Math.Min(FindFirstReaching(windowStart + windowLength + m_Overhang) + lines, cells.Count);
        first = Math.Max(0, Math.Min(first, end - visibleCells.Count)); // keeps the number of rows, so that none is hidden and shown again

        foreach (int index in visibleCells.Keys)
            if (index < first || index >= end) hiddenIndexes.Add(index);
        foreach (int index in hiddenIndexes)
        {
            Recycle(visibleCells[index]);
            visibleCells.Remove(index);
        }
        hiddenIndexes.Clear();
        for (int index = first; index < end; index++)
            if (!visibleCells.ContainsKey(index)) Draw(index);
        HideReleasedCells();

        if (mbSortSilbing)
            for (int index = first; index < end; index++) visibleCells[index].Transform.MoveToFront();
        foreach (InfinityCell cell in visibleCells.Values) ScaleCell(cell, windowStart, windowLength);
        bool isScrollable = Along(Scroll.Range) > 0f;
        m_LeftOrUpBtn?.Active = isScrollable && windowStart > 0f;
        m_RightOrDownBtn?.Active = isScrollable && windowStart + windowLength < Along(contentSize);
    }

    void ScaleCell(InfinityCell cell, float windowStart, float windowLength)
    {
        CellView cellView = cells[cell.Index];
        float start = Along(cellView.Position) - windowStart, length = Along(cellView.Size);
        cell.OnNormalize(start / windowLength, m_ScrollPadding);
        if (m_SideScale == 1f) return;
        float distance = MathF.Min(MathF.Abs(start + length / 2f - windowLength / 2f) / length, 1f);
        cell.Transform.LocalScale = new Vector3(1f + (m_SideScale - 1f) * distance);
    }

    /// <summary>The first entry that ends at or after a position.</summary>
    int FindFirstReaching(float position)
    {
        (int low, int high) = (0, cells.Count);
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (cells[middle].MaxEnd >= position) high = middle;
            else low = middle + 1;
        }
        return low;
    }

    void Draw(int index)
    {
        CellView cellView = cells[index];
        InfinityCell cell = Spawn(cellView.Template);
        // If the row's entry was or is in another row, a touch on it must not continue with the new one.
        if (!Equals(cell.Entry, cellView.Entry) && (previousEntries.Contains(cellView.Entry) || HasEntry(cell.Entry)))
            Pointers.CancelClicksOn(cell.Object);
        (cell.Index, cell.ScrollView, cell.Entry, cell.Object.Name) = (index, this, cellView.Entry, GetCellName(index));
        visibleCells[index] = cell;
        PlaceRow(cell.Rect, cellView);
        cell.SetData(cellView.Data);
        cell.Object.Active = true;
    }

    bool HasEntry(object? entry)
    {
        foreach (CellView cellView in cells)
            if (Equals(cellView.Entry, entry)) return true;
        return false;
    }

    void PlaceRow(UIRect row, in CellView cellView)
    {
        row.AnchorMin = row.AnchorMax = new Vector2(StartsAtRight ? 1f : 0f, StartsAtBottom ? 0f : 1f);
        row.Pivot = new Vector2(0.5f); // rows are scaled around their centre
        if (row.Size != cellView.Size) row.Resize(cellView.Size);
        Vector2 point = cellView.Position + cellView.Size / 2f + (IsVertical ? new Vector2(0f, EndSpace) : new Vector2(EndSpace, 0f));
        row.AnchoredPosition = new Vector2(StartsAtRight ? -point.X : point.X, StartsAtBottom ? point.Y : -point.Y);
    }

    InfinityCell Spawn(SceneObject template)
    {
        if (idleCells.TryGetValue(template, out Stack<InfinityCell>? rows) && rows.TryPop(out InfinityCell? idleRow)) return idleRow;
        SceneObject row = template.Copy(Scroll.Content);
        row.Transform.LocalScale = Vector3.One;
        return row.Get<InfinityCell>()
            ?? throw new InvalidOperationException($"{template.Path} isn't a row: it has no {nameof(InfinityCell)}.");
    }

    void Recycle(InfinityCell cell)
    {
        SceneObject template = cells[cell.Index].Template;
        if (!idleCells.TryGetValue(template, out Stack<InfinityCell>? rows)) idleCells[template] = rows = [];
        rows.Push(cell);
        releasedCells.Add(cell);
        cell.Index = -1;
    }

    void HideReleasedCells()
    {
        foreach (InfinityCell cell in releasedCells)
            if (cell.Index < 0) cell.Object.Active = false;
        releasedCells.Clear();
    }

    static readonly List<string> CellNames = [];

    static string GetCellName(int index)
    {
        while (CellNames.Count <= index) CellNames.Add($"Cell_{CellNames.Count}");
        return CellNames[index];
    }
}
