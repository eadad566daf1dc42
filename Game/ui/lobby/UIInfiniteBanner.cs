using System.Numerics;

namespace Q4;

/// <summary>
/// The lobby's banners, one at a time. They rotate automatically, and the player can swipe. The next banner slides over the current one.
/// </summary>
public sealed class UIInfiniteBanner : Component, IPaged, IDragBegin, IDrag, IDragEnd
{
    const float FlipIntervalSeconds = 5f;

    /// <summary>The speed in banners per second, and the factor after a quick swipe.</summary>
    const float SwipeSpeed = 7.5f, FastSwipeFactor = 3f;

    /// <summary>The share of its width by which a banner must be dragged to change.</summary>
    const float SwipeThreshold = 2f / 3f;

    /// <summary>The same for a quick swipe, and its longest duration in seconds.</summary>
    const float FastSwipeThreshold = 0.25f, MaxFastSwipeSeconds = 0.2f;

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
    float slideProgress;
    (float X, double Time)? drag;

    /// <summary>The distance that the player has dragged, in banners.</summary>
    float dragDistance;

    public int CurIndex { get; private set; }

    public int MaxIndex => banners.Count - 1;

    public void Init()
    {
        UpdateGlobalBannerImage();
        Show(BannerManager.Instance.GetVisibleBanners());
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

    public void Show(IReadOnlyList<BannerData> newBanners)
    {
        Object.Active = newBanners.Count > 0;
        banners = [.. UIUtil.ResizeChildren<UIInfiniteBannerItem>(BannerItemRoot, newBanners.Count).Take(newBanners.Count)];
        for (int i = 0; i < banners.Count; i++) banners[i].Init(newBanners[i]);
        StopAt(0);
    }

    void StopAt(int banner)
    {
        (CurIndex, slide, drag, autoFlipTimer) = (banner, null, null, 0f);
        if (banner < banners.Count && Running) SaveEventViewed(banners[banner].EventName);
        Arrange(-1, 0, 0f);
    }

    protected override void OnDisabled() => StopAt(CurIndex);

    protected override void OnPaused(bool isPaused)
    {
        if (isPaused) StopAt(0);
    }

    protected override void OnFrame()
    {
        if (Quests.IsPlayingTutorial || drag is not null) autoFlipTimer = 0f; // the banner must not distract from a tutorial
        else if (slide is { } currentSlide) MoveSlide(currentSlide);
        else if ((autoFlipTimer += Clock.Delta) > FlipIntervalSeconds)
        {
            autoFlipTimer = 0f;
            if (banners.Count > 0) TurnTo((CurIndex + 1) % banners.Count);
        }
    }

    void MoveSlide(Slide currentSlide)
    {
        slideProgress += currentSlide.Speed * Clock.Delta;
        if (slideProgress >= 1f) StopAt(currentSlide.End > 0f ? currentSlide.Banner : CurIndex);
        else Arrange(currentSlide.Banner, currentSlide.Side, float.Lerp(currentSlide.Start, currentSlide.End, slideProgress));
    }

    /// <summary>
    /// Shows another banner, with later ones from the right and earlier ones from the left. Ignored during another movement.
    /// </summary>
    public void TurnTo(int index)
    {
        if (slide is null && drag is null && index != CurIndex)
            StartSlide(new Slide(index, Math.Sign(index - CurIndex), 0f, 1f, SwipeSpeed));
    }

    void StartSlide(Slide next) => (slide, slideProgress, drag) = (next, 0f, null);

    /// <summary>Shows the current and the other banner, and hides the rest.</summary>
    /// <param name="progress">The other banner's progress, from 0 to 1.</param>
    void Arrange(int other, int side, float progress)
    {
        for (int i = 0; i < banners.Count; i++)
        {
            banners[i].Object.Active = i == CurIndex || i == other;
            banners[i].Rect.AnchoredPosition = new Vector2(i == other ? side * (1f - progress) * BannerItemRoot.Size.X : 0f, 0f);
        }
        if (other >= 0 && banners[other].Transform is var otherBanner && otherBanner.SiblingIndex < BannerItemRoot.ChildCount - 1)
            otherBanner.MoveToFront();
    }

    public void OnDragBegin(PointerEvent pointer)
    {
        pointer.Clickable = false;
        if (banners.Count > 1 && slide is null && drag is null) (drag, dragDistance) = ((pointer.Position.X, Clock.RealTime), 0f);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (drag is not { } dragStart) return;
        dragDistance = (pointer.Position.X - dragStart.X) / UISpace.Scale / BannerItemRoot.Size.X;
        (int banner, int side) = Neighbour;
        Arrange(banner, side, Math.Min(Math.Abs(dragDistance), 1f));
        // the banner has been dragged out of its area
        if (pointer.GetPositionIn(Rect).X is var x && (x < Rect.Bounds.X || x > Rect.Bounds.X + Rect.Bounds.Width)) OnDragEnd(pointer);
    }

    /// <summary>The next banner when dragging to the left, the previous one to the right.</summary>
    (int Banner, int Side) Neighbour =>
        dragDistance < 0f ? ((CurIndex + 1) % banners.Count, 1) : ((CurIndex + banners.Count - 1) % banners.Count, -1);

    public void OnDragEnd(PointerEvent pointer)
    {
        if (drag is not { } dragStart) return;
        (int banner, int side) = Neighbour;
        float progress = Math.Min(Math.Abs(dragDistance), 1f);
        bool isFast = Clock.RealTime - dragStart.Time < MaxFastSwipeSeconds && progress > FastSwipeThreshold;
        StartSlide(new Slide(banner, side, progress, isFast || progress > SwipeThreshold ? 1f : 0f,
            isFast ? SwipeSpeed * FastSwipeFactor : SwipeSpeed));
    }
}
