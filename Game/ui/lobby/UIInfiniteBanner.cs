using System.Numerics;

namespace Q4;

/// <summary>
/// The lobby's banners, one at a time. They rotate automatically, and the player can swipe. The next banner slides over the current one.
/// </summary>
public sealed class UIInfiniteBanner : Component, IPaged, IDragBegin, IDrag, IDragEnd
{
    const float FlipTime = 5f;

    /// <summary>The speed in banners per second, and the factor after a quick swipe.</summary>
    const float SwipeSpeed = 7.5f, FastSwipe = 3f;

    /// <summary>The share of its width by which a banner must be dragged to change.</summary>
    const float SwipeThreshold = 2f / 3f;

    /// <summary>The same for a quick swipe, and its longest duration in seconds.</summary>
    const float FastSwipeThreshold = 0.25f, FastSwipeTime = 0.2f;

    public UIRect BannerItemRoot;

    /// <summary>A dot for each banner.</summary>
    public SceneObject TogglePageRoot;

    /// <summary>A banner that slides over the current one, or back.</summary>
    /// <param name="Side">1 if it comes from the right, -1 from the left.</param>
    /// <param name="Start">The share of the way at the start of the movement.</param>
    /// <param name="End">1 to replace the current banner, 0 to go back.</param>
    /// <param name="Speed">Movements per second.</param>
    readonly record struct Slide(int Banner, int Side, float Start, float End, float Speed);

    List<UIInfiniteBannerItem> banners = [];
    float autoFlipTimer;
    Slide? slide;
    float slideTime;
    (float Place, double Time)? drag;

    /// <summary>The distance that the player has dragged, in banners.</summary>
    float pushed;

    public int CurIndex { get; private set; }

    public int MaxIndex => banners.Count - 1;

    public void Init()
    {
        UpdateGlobalBannerImage();
        Show(BannerManager.Instance.GetShown());
    }

    /// <summary>The language may have changed since the banners were loaded.</summary>
    static void UpdateGlobalBannerImage()
    {
        foreach (BannerData banner in BannerManager.Instance.BannerDic.Values)
            banner.image = BannerManager.FindImage(banner) ?? banner.image;
    }

    static bool CheckEventViewed(string eventName) => Settings.Current.Has(eventName);

    static void SaveEventViewed(string eventName)
    {
        if (!CheckEventViewed(eventName)) Settings.Current.Set(eventName, 1);
    }

    public bool IsNew(int index) => !CheckEventViewed(banners[index].EventName);

    public void Show(IReadOnlyList<BannerData> shown)
    {
        Object.Active = shown.Count > 0;
        banners = [.. UIUtil.ResizeChildren<UIInfiniteBannerItem>(BannerItemRoot, shown.Count).Take(shown.Count)];
        for (int i = 0; i < banners.Count; i++) banners[i].Init(shown[i]);
        Rest(0);
    }

    void Rest(int banner)
    {
        (CurIndex, slide, drag, autoFlipTimer) = (banner, null, null, 0f);
        if (banner < banners.Count && Running) SaveEventViewed(banners[banner].EventName);
        Arrange(-1, 0, 0f);
    }

    protected override void OnDisabled() => Rest(CurIndex);

    protected override void OnPaused(bool paused)
    {
        if (paused) Rest(0);
    }

    protected override void OnFrame()
    {
        if (Quests.IsPlayingTutorial || drag is not null) autoFlipTimer = 0f; // the banner must not distract from a tutorial
        else if (slide is { } moving) Step(moving);
        else if ((autoFlipTimer += Clock.Delta) > FlipTime)
        {
            autoFlipTimer = 0f;
            if (banners.Count > 0) TurnTo((CurIndex + 1) % banners.Count);
        }
    }

    void Step(Slide moving)
    {
        slideTime += moving.Speed * Clock.Delta;
        if (slideTime >= 1f) Rest(moving.End > 0f ? moving.Banner : CurIndex);
        else Arrange(moving.Banner, moving.Side, float.Lerp(moving.Start, moving.End, slideTime));
    }

    /// <summary>
    /// Shows another banner, with later ones from the right and earlier ones from the left. Ignored during another movement.
    /// </summary>
    public void TurnTo(int index)
    {
        if (slide is null && drag is null && index != CurIndex) Go(new Slide(index, Math.Sign(index - CurIndex), 0f, 1f, SwipeSpeed));
    }

    void Go(Slide next) => (slide, slideTime, drag) = (next, 0f, null);

    /// <summary>Shows the current and the other banner, and hides the rest.</summary>
    /// <param name="way">The other banner's progress, from 0 to 1.</param>
    void Arrange(int other, int side, float way)
    {
        for (int i = 0; i < banners.Count; i++)
        {
            banners[i].Object.Active = i == CurIndex || i == other;
            banners[i].Rect.AnchoredPosition = new Vector2(i == other ? side * (1f - way) * BannerItemRoot.Size.X : 0f, 0f);
        }
        if (other >= 0 && banners[other].Transform is var above && above.SiblingIndex < BannerItemRoot.ChildCount - 1) above.MoveToFront();
    }

    public void OnDragBegin(PointerEvent pointer)
    {
        pointer.Clickable = false;
        if (banners.Count > 1 && slide is null && drag is null) (drag, pushed) = ((pointer.Position.X, Clock.RealTime), 0f);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (drag is not { } began) return;
        pushed = (pointer.Position.X - began.Place) / UISpace.Scale / BannerItemRoot.Size.X;
        (int banner, int side) = Neighbour;
        Arrange(banner, side, Math.Min(Math.Abs(pushed), 1f));
        // the banner has been dragged out of its area
        if (pointer.In(Rect).X is var place && (place < Rect.Bounds.X || place > Rect.Bounds.X + Rect.Bounds.Width)) OnDragEnd(pointer);
    }

    /// <summary>The next banner when dragging to the left, the previous one to the right.</summary>
    (int Banner, int Side) Neighbour =>
        pushed < 0f ? ((CurIndex + 1) % banners.Count, 1) : ((CurIndex + banners.Count - 1) % banners.Count, -1);

    public void OnDragEnd(PointerEvent pointer)
    {
        if (drag is not { } began) return;
        (int banner, int side) = Neighbour;
        float way = Math.Min(Math.Abs(pushed), 1f);
        bool isFast = Clock.RealTime - began.Time < FastSwipeTime && way > FastSwipeThreshold;
        Go(new Slide(banner, side, way, isFast || way > SwipeThreshold ? 1f : 0f, isFast ? SwipeSpeed * FastSwipe : SwipeSpeed));
    }
}
