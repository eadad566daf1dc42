namespace Plumefrolic;

/// <summary>Calls a function when its object is clicked. If it should only do so once, it lets touches through afterwards.</summary>
public sealed class Q4ClickHandler : Component, IPointerClick
{
    bool m_oneTimeClicked;

    public Action? callback { get; set; }

    public bool isOneTimeClick { get; set; }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (callback is null || isOneTimeClick && m_oneTimeClicked) return;
        callback();
        m_oneTimeClicked = true;
        if (isOneTimeClick) NullifyTouch();
    }

    public void NullifyTouch() => Object.Get<Image>()?.Remove();
}
