using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// A list of any length. It calculates the position of each entry, but only has rows for the visible ones, which it reuses. The entries
/// start in one corner, and can be arranged in several lines.
/// </summary>
public sealed partial class InfinityScrollView : Component, IPaged
{
    public ScrollDirection m_ScrollDirection = ScrollDirection.Vertical;
    public eAnchor m_StartAnchor;

    /// <summary>The number of columns of a vertical list, or rows of a horizontal one.</summary>
    public int m_ColumOrRow = 1;

    /// <summary>The space between neighbours.</summary>
    public Vector2 m_padding;

    /// <summary>The templates of the rows.</summary>
    public SceneObject[] m_CellTemplates = [];

    /// <summary>Whether the list can't be dragged if it fits into its window.</summary>
    public bool m_bSetDragAuto;

    /// <summary>Passed to the rows.</summary>
    public Vector2 m_ScrollPadding;

    /// <summary>How far rows extend beyond their start, so that they must appear earlier.</summary>
    public float m_Overhang;

    readonly List<CellView> cells = [];

    /// <summary>The entries before the list was refilled.</summary>
    readonly List<object?> previousEntries = [];
    Vector2 contentSize;

    public enum ScrollDirection
    {
        Horizontal,
        Vertical,
    }

    /// <summary>The corner in which the first entry lies.</summary>
    public enum eAnchor
    {
        UpperLeft,
        UpperRight,
        LowerLeft,
        LowerRight,
    }

    /// <summary>An entry and its position, relative to the corner of the first one.</summary>
    /// <param name="MaxEnd">The largest end position of this entry and all previous ones.</param>
    readonly record struct CellView(SceneObject Template, object[] Data, Vector2 Position, Vector2 Size, float MaxEnd)
    {
        public object? Entry => Data.Length > 0 ? Data[0] : null;
    }

    public ScrollView Scroll => field ??= SetUp();

    public int MaxIndex => cells.Count - 1;

    /// <summary>The entry whose row shows its details. They stay open when the list is refilled, unless its position is reset.</summary>
    public object? EntryWithDetails { get; internal set; }

    bool IsVertical => m_ScrollDirection == ScrollDirection.Vertical;

    bool StartsAtRight => m_StartAnchor is eAnchor.UpperRight or eAnchor.LowerRight;

    bool StartsAtBottom => m_StartAnchor is eAnchor.LowerLeft or eAnchor.LowerRight;

    float Along(Vector2 vector) => IsVertical ? vector.Y : vector.X;

    /// <summary>The position of the list, relative to the corner of the first entry.</summary>
    Vector2 ScrollOffset
    {
        get
        {
            (Vector2 offset, Vector2 range) = (Scroll.Offset, Scroll.Range);
            return new Vector2(StartsAtRight ? range.X - offset.X : offset.X, StartsAtBottom ? range.Y - offset.Y : offset.Y);
        }
        set
        {
            Vector2 range = Scroll.Range;
            Scroll.Offset = new Vector2(StartsAtRight ? range.X - value.X : value.X, StartsAtBottom ? range.Y - value.Y : value.Y);
        }
    }

    ScrollView SetUp()
    {
        ScrollView view = Object.Get<ScrollView>()!;
        (view.Horizontal, view.Vertical) = (!IsVertical, IsVertical);
        if (m_Snapping == eSnappingType.SNAPPING) view.Inertia = false;
        view.Moved.Add(UpdateWindow);
        Rect.Resized += OnResized;
        foreach (SceneObject template in m_CellTemplates) template.Active = false;
        return view;
    }

    /// <summary>Restores the position, because a view that was filled while hidden has moved to its upper left corner.</summary>
    protected override void OnStarted()
    {
        _ = Scroll; // hides the templates, because the data may arrive late
        if (initialPosition is { } position) ScrollPosition = position;
        else if (cells.Count > 0) ScrollTo(OffsetToCenter(CurIndex));
    }

    /// <summary>Shows these entries, each in a copy of the first template.</summary>
    /// <param name="isCentered">Selects the entry that is moved to the middle. The first match counts.</param>
    /// <param name="resetPosition">If false, the list keeps its position as far as possible, or moves smoothly from there to the
    /// middle.</param>
    public void Show<T>(IReadOnlyList<T> entries, Func<T, bool>? isCentered = null, bool resetPosition = true) where T : notnull
    {
        ChildClear();
        int centeredIndex = -1;
        for (int i = 0; i < entries.Count; i++)
        {
            if (centeredIndex < 0 && isCentered?.Invoke(entries[i]) == true) centeredIndex = i;
            AddChild(m_CellTemplates[0], entries[i]);
        }
        ReLoadData(resetPosition);
        MoveIndex(centeredIndex, lerp: !resetPosition);
    }

    /// <summary>Adds an entry, which becomes visible after <see cref="ReLoadData"/>.</summary>
    public void AddChild(SceneObject template, params object[] datas)
    {
        UIRect templateRect = template.Rect;
        bool fillsWindow = templateRect.AnchorMin == Vector2.Zero && templateRect.AnchorMax == Vector2.One;
        AddSized(template, fillsWindow ? Rect.Size : templateRect.Size, datas);
    }

    /// <summary>Adds an entry whose row has its own size.</summary>
    public void AddSized(SceneObject template, Vector2 size, params object[] datas)
    {
        Vector2 point = GetNextPosition();
        float maxEnd = Math.Max(Along(point + size), cells.Count > 0 ? cells[^1].MaxEnd : 0f);
        cells.Add(new CellView(template, datas, point, size, maxEnd));
        contentSize = Vector2.Max(contentSize, point + size);
    }

    /// <summary>The first line is filled across the list. Each further entry follows the one in the previous line.</summary>
    Vector2 GetNextPosition()
    {
        if (cells.Count == 0) return Vector2.Zero;
        int lines = Math.Max(m_ColumOrRow, 1);
        bool followsPreviousLine = cells.Count >= lines;
        CellView neighbour = cells[cells.Count - (followsPreviousLine ? lines : 1)];
        return IsVertical == followsPreviousLine ? neighbour.Position.AddY(neighbour.Size.Y + m_padding.Y)
            : neighbour.Position.AddX(neighbour.Size.X + m_padding.X);
    }

    /// <summary>
    /// Removes all entries. If the same ones are added again, they get the same rows, because the player may be touching one.
    /// </summary>
    public void ChildClear()
    {
        foreach (int index in visibleCells.Keys.OrderDescending()) Recycle(visibleCells[index]); // the row released last is reused first
        visibleCells.Clear();
        HideReleasedCells();
        previousEntries.Clear();
        foreach (CellView cellView in cells) previousEntries.Add(cellView.Entry);
        cells.Clear();
        contentSize = Vector2.Zero;
    }

    void FitContent()
    {
        Vector2 size = contentSize;
        if (m_Snapping == eSnappingType.SNAPPING && cells.Count > 0)
            size += IsVertical ? new Vector2(0f, 2f * EndSpace) : new Vector2(2f * EndSpace, 0f);
        Scroll.Content.Resize(Vector2.Max(size, Rect.Size));
    }

    /// <summary>Called when the window has been resized. In a list that snaps, the current entry stays in the middle.</summary>
    void OnResized()
    {
        Vector2 previousOffset = ScrollOffset;
        FitContent();
        foreach ((int index, InfinityCell cell) in visibleCells) PlaceRow(cell.Rect, cells[index]);
        ScrollOffset = Vector2.Clamp(previousOffset, Vector2.Zero, Scroll.Range);
        if (m_Snapping == eSnappingType.SNAPPING && cells.Count > 0)
        {
            glideTarget = null;
            ScrollTo(OffsetToCenter(CurIndex));
        }
        UpdateWindow();
    }

    /// <summary>Shows the added entries.</summary>
    /// <param name="startSnapIdx">The first entry in the middle of a list that snaps.</param>
    public void ReLoadData(bool resetPosition, int startSnapIdx = 0)
    {
        if (resetPosition) EntryWithDetails = null;
        Vector2 previousOffset = resetPosition ? Vector2.Zero : ScrollOffset;
        FitContent();
        Scroll.Speed = Vector2.Zero;
        ScrollOffset = Vector2.Clamp(previousOffset, Vector2.Zero, Scroll.Range);
        CurIndex = Math.Clamp(resetPosition ? startSnapIdx : CurIndex, 0, Math.Max(MaxIndex, 0));
        // a running movement continues
        glideTarget = glideTarget is null || resetPosition || cells.Count == 0 ? null : OffsetToCenter(CurIndex);
        if (m_bSetDragAuto) (Scroll.Horizontal, Scroll.Vertical) = (Scroll.Range.X > 0f, Scroll.Range.Y > 0f);
        UpdateWindow();
        if (m_Snapping == eSnappingType.SNAPPING && resetPosition) MoveIndex(startSnapIdx, lerp: false);
    }
}
