namespace Plumefrolic;

/// <summary>
/// A dot for each page of a list that snaps, filled for the current one. If there is a touch area behind them, each dot leads to its page.
/// </summary>
public sealed class UIPageDots : Component, IPointerClick
{
    /// <summary>The object that contains the pages.</summary>
    public SceneObject m_List;

    /// <summary>The template of the dots, which are on while their page is shown.</summary>
    public Toggle m_Dot;

    (int Page, int Pages) shownPages = (-1, -1);
    List<Toggle> dots = [];
    bool interactable = true;

    IPaged Paged => field ??= m_List.Get<IPaged>()!;

    protected override void OnCreated() =>
        UIManager.Instance?.AddQ4ButtonInteractableCallback(Object, isInteractable => interactable = isInteractable);

    protected override void OnDestroyed() => UIManager.Instance?.RemoveInteractableCallback(Object);

    protected override void OnLateFrame()
    {
        (int Page, int Pages) currentPages = (Paged.CurIndex, Paged.MaxIndex + 1);
        if (currentPages == shownPages) return;
        shownPages = currentPages;
        dots = UIUtil.ResizeChildren<Toggle>(m_Dot.Transform.Parent!, currentPages.Pages);
        for (int i = 0; i < currentPages.Pages; i++)
        {
            dots[i].SetQuietly(i == currentPages.Page);
            (dots[i] as Q4AlarmToggle)?.alarmActive = Paged.IsNew(i);
        }
    }

    /// <summary>Because dots are small, selects the nearest one.</summary>
    public void OnPointerClick(PointerEvent pointer)
    {
        if (interactable && dots.Take(shownPages.Pages)
            .MinBy(dot => MathF.Abs(pointer.GetPositionIn(dot.Rect).X
                - dot.Rect.Bounds.Center.X)) is { } nearest) Paged.TurnTo(dots.IndexOf(nearest));
    }
}
