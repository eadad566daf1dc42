using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// A horizontal row of pages, which are all active children of the scrolled content. One of them always fills the view. For long lists of
/// similar entries, use <see cref="InfinityScrollView"/>.
/// </summary>
public sealed class HorizontalScrollSnap : Component, IDragBegin, IDragEnd, IScroll, IPaged
{
    /// <summary>The longest duration in seconds of a swipe, for which a short distance is enough.</summary>
    const double MaxSwipeDuration = 0.5;

    /// <summary>The distance of such a swipe, as a share of a page.</summary>
    const float MinSwipeDistance = 0.08f;

    const float SnapTolerance = 0.5f;

    /// <summary>The speed at which a page moves into place.</summary>
    public float Speed = 10f;

    readonly List<UIRect> pages = [];
    bool isGliding;
    bool isReady;
    double dragStartTime;
    float dragStartOffset;

    /// <summary>The part of the wheel's movement that hasn't turned a page yet.</summary>
    float remainingWheel;

    /// <summary>The visible page, or the destination of the current movement.</summary>
    public int CurIndex { get; private set; }

    public int MaxIndex => pages.Count - 1;

    /// <summary>Raised when a page has come to rest.</summary>
    public UIEvent<int> Turned = new();

    ScrollView View => field ??= Object.Get<ScrollView>()!;

    float Width => Rect.Size.X;

    protected override void OnStarted()
    {
        (View.Horizontal, View.Vertical, View.Inertia) = (true, false, false);
        Rect.Resized += Refresh;
        Refresh();
    }

    /// <summary>Updates the layout after pages have been shown or hidden, or the view has been resized.</summary>
    public void Refresh()
    {
        isReady = true;
        pages.Clear();
        foreach (Transform child in View.Content.Children)
            if (child.Object.Active) pages.Add((UIRect)child);
        View.Content.Resize(Math.Max(pages.Count, 1) * Width, Rect.Size.Y);
        for (int i = 0; i < pages.Count; i++)
        {
            UIRect page = pages[i];
            page.AnchorMin = page.AnchorMax = page.Pivot = new Vector2(0f, 1f);
            page.Resize(Rect.Size);
            page.AnchoredPosition = new Vector2(i * Width, 0f);
        }
        SetPageDirty(CurIndex);
    }

    /// <summary>Moves to a page. An index out of range leads to the first or last one.</summary>
    public void GoToPage(int pageIndex) => (CurIndex, isGliding) = (Math.Clamp(pageIndex, 0, Math.Max(MaxIndex, 0)), true);

    /// <summary>Shows a page without a movement.</summary>
    public void SetPageDirty(int pageIndex)
    {
        if (!isReady) Refresh();
        GoToPage(pageIndex);
        isGliding = false;
        View.Offset = new Vector2(CurIndex * Width, 0f);
    }

    public void TurnTo(int index) => GoToPage(index);

    public void NextScreen() => GoToPage(CurIndex + 1);

    public void PreviousScreen() => GoToPage(CurIndex - 1);

    protected override void OnFrame()
    {
        if (!isGliding) return;
        float target = CurIndex * Width, currentOffset = View.Offset.X,
            nextOffset = currentOffset + (target - currentOffset) * Math.Clamp(Speed * Clock.Delta, 0f, 1f);
        isGliding = MathF.Abs(target - nextOffset) >= SnapTolerance;
        View.Offset = new Vector2(isGliding ? nextOffset : target, 0f);
        if (!isGliding) Turned.Raise(CurIndex);
    }

    public void OnDragBegin(PointerEvent pointer) => (isGliding, dragStartTime, dragStartOffset) = (false, Clock.RealTime, View.Offset.X);

    public void OnDragEnd(PointerEvent pointer)
    {
        float pageDistance = (View.Offset.X - dragStartOffset) / Math.Max(Width, 1f);
        bool isSwipe = Clock.RealTime - dragStartTime < MaxSwipeDuration && MathF.Abs(pageDistance) > MinSwipeDistance;
        GoToPage(isSwipe ? CurIndex + MathF.Sign(pageDistance) : (int)MathF.Round(View.Offset.X / Math.Max(Width, 1f)));
    }

    /// <summary>Each notch of the wheel turns a page.</summary>
    public void OnScroll(PointerEvent pointer)
    {
        if (!View.CanBeMoved) return;
        remainingWheel -= pointer.Scroll;
        int pageCount = (int)remainingWheel;
        remainingWheel -= pageCount;
        GoToPage(CurIndex + pageCount);
    }
}
