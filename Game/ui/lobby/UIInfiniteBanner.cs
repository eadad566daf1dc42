using System.Numerics;

namespace Q4;

/// <summary>The lobby's banners, one at a time. They go round by themselves, and the player can push them on.</summary>
public sealed class UIInfiniteBanner : Component, IPaged, IDragBegin, IDrag, IDragEnd
{
    const float FlipTime = 5f;
    const float SnapSpeed = 7.5f;

    /// <summary>The share of its width that a banner must be pushed to go.</summary>
    const float SwipeThreshold = 2f / 3f;

    /// <summary>The same for a quick push, and how many seconds that takes at most.</summary>
    const float FastSwipeThreshold = 0.25f, FastSwipeTime = 0.2f;

    public UIRect BannerItemRoot;

    /// <summary>A dot for each banner, as soon as there are several.</summary>
    public SceneObject TogglePageRoot;

    List<UIInfiniteBannerItem> banners = [];
    float autoFlipTimer;
    bool dragged;
    double dragStart;

    /// <summary>Where the banners were when the hand took hold of them: they may have been on their way.</summary>
    float held;

    /// <summary>Which banner is in the middle: a whole number, unless they move. It counts on from the last to the first.</summary>
    float position;
    int current;

    public int CurIndex => banners.Count > 0 ? (current % banners.Count + banners.Count) % banners.Count : 0;

    public int MaxIndex => banners.Count - 1;

    public void Init() => Show(BannerManager.Instance.GetShown());

    public void Show(IReadOnlyList<BannerData> shown)
    {
        Object.Active = shown.Count > 0;
        TogglePageRoot.Active = shown.Count > 1;
        banners = [.. UIUtil.ResizeChildren<UIInfiniteBannerItem>(BannerItemRoot, shown.Count).Take(shown.Count)];
        for (int i = 0; i < banners.Count; i++) banners[i].Init(shown[i]);
        (position, current, autoFlipTimer) = (0f, 0, 0f);
        Arrange();
    }

    protected override void OnDisabled() => dragged = false;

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

    public void TurnTo(int index) => Turn(index - CurIndex);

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
        }
    }

    public void OnDragBegin(PointerEvent pointer) => (dragged, dragStart, held, pointer.Clickable) = (banners.Count > 1, Clock.RealTime, position, false);

    public void OnDrag(PointerEvent pointer)
    {
        if (!dragged) return;
        position -= pointer.Delta.X / UISpace.Scale / BannerItemRoot.Size.X;
        Arrange();
        if (pointer.In(Rect).X is var place && (place < Rect.Bounds.X || place > Rect.Bounds.X + Rect.Bounds.Width)) OnDragEnd(pointer); // it has been pushed out
    }

    public void OnDragEnd(PointerEvent pointer)
    {
        if (!dragged) return;
        dragged = false;
        float pushed = position - held, needed = Clock.RealTime - dragStart < FastSwipeTime ? FastSwipeThreshold : SwipeThreshold;
        Turn(Math.Abs(pushed) < needed ? 0 : (int)MathF.Round(held) + Math.Sign(pushed) - current);
    }
}
