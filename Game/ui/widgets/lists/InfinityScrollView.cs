using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// A list of any length. It knows the place of every entry, but has rows only for those that can be seen, and uses them again for the
/// next. Entries follow each other from one corner, in one line or several.
/// </summary>
public sealed partial class InfinityScrollView : Component, IPaged
{
    public ScrollDirection m_ScrollDirection = ScrollDirection.Vertical;
    public eAnchor m_StartAnchor;

    /// <summary>The columns of a vertical list, the rows of a horizontal one.</summary>
    public int m_ColumOrRow = 1;

    /// <summary>Room between neighbours.</summary>
    public Vector2 m_padding;

    /// <summary>What rows are copied from.</summary>
    public SceneObject[] m_CellTemplates = [];

    /// <summary>A list that fits its window can't be dragged.</summary>
    public bool m_bSetDragAuto;

    /// <summary>Handed on to the rows.</summary>
    public Vector2 m_ScrollPadding;

    /// <summary>How far rows reach out before their place: the next one is seen so much earlier.</summary>
    public float m_Overhang;

    readonly List<CellView> cells = [];

    /// <summary>The entries that the list had until it was filled anew.</summary>
    readonly List<object?> before = [];
    Vector2 extent;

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

    /// <summary>An entry and its place, counted from the corner in which the list begins.</summary>
    /// <param name="Far">How far this entry and all before it reach along the list.</param>
    readonly record struct CellView(SceneObject Template, object[] Datas, Vector2 Place, Vector2 Size, float Far)
    {
        public object? Entry => Datas.Length > 0 ? Datas[0] : null;
    }

    public ScrollView Scroll => field ??= SetUp();

    public int MaxIndex => cells.Count - 1;

    /// <summary>Whose row says more than the others. It goes on when the list is filled anew, as long as that stays where it is.</summary>
    public object? Opened { get; internal set; }

    bool Upright => m_ScrollDirection == ScrollDirection.Vertical;

    bool FromRight => m_StartAnchor is eAnchor.UpperRight or eAnchor.LowerRight;

    bool FromBelow => m_StartAnchor is eAnchor.LowerLeft or eAnchor.LowerRight;

    float Along(Vector2 vector) => Upright ? vector.Y : vector.X;

    /// <summary>How far the list has moved from the corner in which it begins.</summary>
    Vector2 Scrolled
    {
        get
        {
            (Vector2 offset, Vector2 range) = (Scroll.Offset, Scroll.Range);
            return new Vector2(FromRight ? range.X - offset.X : offset.X, FromBelow ? range.Y - offset.Y : offset.Y);
        }
        set
        {
            Vector2 range = Scroll.Range;
            Scroll.Offset = new Vector2(FromRight ? range.X - value.X : value.X, FromBelow ? range.Y - value.Y : value.Y);
        }
    }

    ScrollView SetUp()
    {
        ScrollView view = Object.Get<ScrollView>()!;
        (view.Horizontal, view.Vertical) = (!Upright, Upright);
        if (m_Snapping == eSnappingType.SNAPPING) view.Inertia = false;
        view.Moved.Add(UpdateWindow);
        Rect.Resized += Refit;
        foreach (SceneObject template in m_CellTemplates) template.Active = false;
        return view;
    }

    /// <summary>A view that was filled while it was hidden has gone to its upper left corner meanwhile.</summary>
    protected override void OnStarted()
    {
        _ = Scroll; // hides the patterns: what a list waits for may take a while
        if (begins is { } place) Turned = place;
        else if (cells.Count > 0) ScrollTo(CenterOf(CurIndex));
    }

    /// <summary>Shows these entries, each in a row like the first pattern.</summary>
    /// <param name="middle">The first entry for which this holds is brought to the middle.</param>
    /// <param name="resetPosition">Else the list stays where it was, as far as it still reaches, or glides to the middle from
    /// there.</param>
    public void Show<T>(IReadOnlyList<T> entries, Func<T, bool>? middle = null, bool resetPosition = true) where T : notnull
    {
        ChildClear();
        int own = -1;
        for (int i = 0; i < entries.Count; i++)
        {
            if (own < 0 && middle?.Invoke(entries[i]) == true) own = i;
            AddChild(m_CellTemplates[0], entries[i]);
        }
        ReLoadData(resetPosition);
        MoveIndex(own, lerp: !resetPosition);
    }

    /// <summary>Adds an entry. It is seen after <see cref="ReLoadData"/>.</summary>
    public void AddChild(SceneObject template, params object[] datas)
    {
        UIRect pattern = template.Rect;
        bool fills = pattern.AnchorMin == Vector2.Zero && pattern.AnchorMax == Vector2.One;
        AddSized(template, fills ? Rect.Size : pattern.Size, datas);
    }

    /// <summary>The same for an entry whose row has a size of its own.</summary>
    public void AddSized(SceneObject template, Vector2 size, params object[] datas)
    {
        Vector2 place = PlaceOfNext();
        float far = Math.Max(Along(place + size), cells.Count > 0 ? cells[^1].Far : 0f);
        cells.Add(new CellView(template, datas, place, size, far));
        extent = Vector2.Max(extent, place + size);
    }

    /// <summary>The first line is filled across; from then on each entry follows the one that lies a line back.</summary>
    Vector2 PlaceOfNext()
    {
        if (cells.Count == 0) return Vector2.Zero;
        int lines = Math.Max(m_ColumOrRow, 1);
        bool followsAlong = cells.Count >= lines;
        CellView before = cells[cells.Count - (followsAlong ? lines : 1)];
        return Upright == followsAlong ? before.Place.AddY(before.Size.Y + m_padding.Y)
            : before.Place.AddX(before.Size.X + m_padding.X);
    }

    /// <summary>Forgets all entries. If they are added anew, each finds its row again: there may be a finger on it.</summary>
    public void ChildClear()
    {
        foreach (int index in drawn.Keys.OrderDescending()) LetGo(drawn[index]); // the last that is let go is the first to be used
        drawn.Clear();
        HideSpare();
        before.Clear();
        foreach (CellView cell in cells) before.Add(cell.Entry);
        cells.Clear();
        extent = Vector2.Zero;
    }

    void FitContent()
    {
        Vector2 size = extent;
        if (m_Snapping == eSnappingType.SNAPPING && cells.Count > 0)
            size += Upright ? new Vector2(0f, 2f * Lead) : new Vector2(2f * Lead, 0f);
        Scroll.Content.Resize(Vector2.Max(size, Rect.Size));
    }

    /// <summary>The window has another size: what lay in the middle of a list that snaps lies there still.</summary>
    void Refit()
    {
        Vector2 before = Scrolled;
        FitContent();
        foreach ((int index, InfinityCell cell) in drawn) Put(cell.Rect, cells[index]);
        Scrolled = Vector2.Clamp(before, Vector2.Zero, Scroll.Range);
        if (m_Snapping == eSnappingType.SNAPPING && cells.Count > 0)
        {
            glidesTo = null;
            ScrollTo(CenterOf(CurIndex));
        }
        UpdateWindow();
    }

    /// <summary>Shows what has been added.</summary>
    /// <param name="startSnapIdx">The entry in the middle of a list that snaps.</param>
    public void ReLoadData(bool resetPosition, int startSnapIdx = 0)
    {
        if (resetPosition) Opened = null;
        Vector2 before = resetPosition ? Vector2.Zero : Scrolled;
        FitContent();
        Scroll.Speed = Vector2.Zero;
        Scrolled = Vector2.Clamp(before, Vector2.Zero, Scroll.Range);
        CurIndex = Math.Clamp(resetPosition ? startSnapIdx : CurIndex, 0, Math.Max(MaxIndex, 0));
        glidesTo = glidesTo is null || resetPosition || cells.Count == 0 ? null : CenterOf(CurIndex); // a glide that has begun arrives
        if (m_bSetDragAuto) (Scroll.Horizontal, Scroll.Vertical) = (Scroll.Range.X > 0f, Scroll.Range.Y > 0f);
        UpdateWindow();
        if (m_Snapping == eSnappingType.SNAPPING && resetPosition) MoveIndex(startSnapIdx, lerp: false);
    }
}
