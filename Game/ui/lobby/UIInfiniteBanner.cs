using System.Numerics;

namespace Q4;

/// <summary>The lobby's banners, one at a time. They go round by themselves, and the player can push them on.</summary>
public sealed class UIInfiniteBanner : Component, IDragBegin, IDrag, IDragEnd
{
    const float FlipTime = 5f;
    const float SnapSpeed = 7.5f;

    /// <summary>The share of its width that a banner must be pushed to go.</summary>
    const float SwipeThreshold = 2f / 3f;

    /// <summary>The same for a quick push, and how many seconds that takes at most.</summary>
    const float FastSwipeThreshold = 0.25f, FastSwipeTime = 0.2f;

    public UIRect BannerItemRoot;
    public UIRect TogglePageRoot;

    List<UIInfiniteBannerItem> banners = [];
    List<Leaf> pages = [];
    float autoFlipTimer;
    bool dragged;
    double dragStart;

    /// <summary>Which banner is in the middle: a whole number, unless they move. It counts on from the last to the first.</summary>
    float position;
    int current;

    public void Init()
    {
        List<BannerData> shown = BannerManager.Instance.GetShown();
        Object.Active = shown.Count > 0;
        banners = UIUtil.ResizeChildren<UIInfiniteBannerItem>(BannerItemRoot, shown.Count);
        pages = UIUtil.ResizeChildren<Leaf>(TogglePageRoot, shown.Count);
        for (int i = 0; i < shown.Count; i++) banners[i].Init(shown[i]);
        TogglePageRoot.Object.Active = shown.Count > 1;
        if (shown.Count > 0) Arrange();
    }

    protected override void OnFrame()
    {
        if (dragged || banners.Count < 2) return;
        autoFlipTimer = Quests.IsPlayingTutorial ? 0f : autoFlipTimer + Clock.Delta; // nothing else moves beside a guide
        if (autoFlipTimer > FlipTime) Turn(1);
        if (position == current) return;
        position += (current - position) * Math.Min(1f, SnapSpeed * Clock.Delta);
        if (Math.Abs(current - position) < 0.002f) position = current;
        Arrange();
    }

    void Turn(int steps) => (current, autoFlipTimer) = (current + steps, 0f);

    /// <summary>All that can't be seen is hidden, so only two are ever drawn.</summary>
    void Arrange()
    {
        int count = banners.Count;
        float width = BannerItemRoot.Size.X;
        for (int i = 0; i < count; i++)
        {
            float away = i - position;
            away -= count * MathF.Round(away / count);
            banners[i].Object.Active = Math.Abs(away) < 1f;
            banners[i].Rect.AnchoredPosition = new Vector2(away * width, 0f);
            pages[i].Color = pages[i].Color.WithAlpha(Math.Abs(away) < 0.5f ? 1f : 0.4f);
        }
    }

    public void OnDragBegin(PointerEvent pointer) => (dragged, dragStart, pointer.Clickable) = (banners.Count > 1, Clock.RealTime, false);

    public void OnDrag(PointerEvent pointer)
    {
        if (!dragged) return;
        position -= pointer.Delta.X / UISpace.Scale / BannerItemRoot.Size.X;
        Arrange();
    }

    public void OnDragEnd(PointerEvent pointer)
    {
        if (!dragged) return;
        dragged = false;
        float pushed = position - current, needed = Clock.RealTime - dragStart < FastSwipeTime ? FastSwipeThreshold : SwipeThreshold;
        Turn(Math.Abs(pushed) < needed ? 0 : Math.Sign(pushed));
    }
}
