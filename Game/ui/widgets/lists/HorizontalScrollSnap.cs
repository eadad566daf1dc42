using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Pages that are drawn by hand, side by side: all that lies in the scrolled content and isn't hidden. One of them always fills the view.
/// Lists of many alike entries snap by themselves, see <see cref="InfinityScrollView"/>.
/// </summary>
public sealed class HorizontalScrollSnap : Component, IDragBegin, IDragEnd, IScroll, IPaged
{
    /// <summary>Seconds in which a short push turns the page too.</summary>
    const double SwipeTime = 0.5;

    /// <summary>The share of a page that such a push must cover.</summary>
    const float SwipeWay = 0.08f;

    const float NearEnough = 0.5f;

    /// <summary>How quickly a page glides into its place.</summary>
    public float Speed = 10f;

    readonly List<UIRect> pages = [];
    bool gliding;
    bool ready;
    double pressed;
    float start;

    /// <summary>What the wheel has turned beyond the last page that it led to.</summary>
    float wheel;

    /// <summary>The page in the view, or on its way there.</summary>
    public int CurIndex { get; private set; }

    public int MaxIndex => pages.Count - 1;

    /// <summary>Hears of the page that has come to rest.</summary>
    public UIEvent<int> Turned = new();

    ScrollView View => field ??= Object.Get<ScrollView>()!;

    float Width => Rect.Size.X;

    protected override void OnStarted()
    {
        (View.Horizontal, View.Vertical, View.Inertia) = (true, false, false);
        Rect.Resized += Refresh;
        Refresh();
    }

    /// <summary>Lays the pages out again: some have come or gone, or the view has another size.</summary>
    public void Refresh()
    {
        ready = true;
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

    /// <summary>Glides to a page; beyond the ends, to the first or the last.</summary>
    public void GoToPage(int pageIndex) => (CurIndex, gliding) = (Math.Clamp(pageIndex, 0, Math.Max(MaxIndex, 0)), true);

    /// <summary>Shows a page at once.</summary>
    public void SetPageDirty(int pageIndex)
    {
        if (!ready) Refresh();
        GoToPage(pageIndex);
        gliding = false;
        View.Offset = new Vector2(CurIndex * Width, 0f);
    }

    public void TurnTo(int index) => GoToPage(index);

    public void NextScreen() => GoToPage(CurIndex + 1);

    public void PreviousScreen() => GoToPage(CurIndex - 1);

    protected override void OnFrame()
    {
        if (!gliding) return;
        float target = CurIndex * Width, now = View.Offset.X, next = now + (target - now) * Math.Clamp(Speed * Clock.Delta, 0f, 1f);
        gliding = MathF.Abs(target - next) >= NearEnough;
        View.Offset = new Vector2(gliding ? next : target, 0f);
        if (!gliding) Turned.Raise(CurIndex);
    }

    public void OnDragBegin(PointerEvent pointer) => (gliding, pressed, start) = (false, Clock.RealTime, View.Offset.X);

    public void OnDragEnd(PointerEvent pointer)
    {
        float way = (View.Offset.X - start) / Math.Max(Width, 1f);
        bool swiped = Clock.RealTime - pressed < SwipeTime && MathF.Abs(way) > SwipeWay;
        GoToPage(swiped ? CurIndex + MathF.Sign(way) : (int)MathF.Round(View.Offset.X / Math.Max(Width, 1f)));
    }

    /// <summary>Each notch of the wheel turns a page.</summary>
    public void OnScroll(PointerEvent pointer)
    {
        if (!View.Answers) return;
        wheel -= pointer.Scroll;
        int turned = (int)wheel;
        wheel -= turned;
        GoToPage(CurIndex + turned);
    }
}
