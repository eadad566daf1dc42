using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>A window next to an element, with an arrow that points to it.</summary>
public sealed class UITooltip : Component
{
    const float TOOLTIP_DELAYTIME = 0.1f, TOOLTIP_STARTTIME = 0.1f;

    public UIRect m_tooltipWnd;
    public Q4Text m_tooltipText;

    /// <summary>The template's arrow points to the left.</summary>
    public UI_ImageFlip m_tooltipArrow;

    UIGroup group = null!;
    Routine? openRoutine;

    public bool IsShown => openRoutine is not null;

    protected override void OnCreated() => group = m_tooltipWnd.Object.GetOrAdd<UIGroup>();

    protected override void OnDisabled() => StopShowTooltip();

    /// <param name="inplaceLeft">Whether the window is to the left of the target.</param>
    public void ShowTooltip(UIRect target, bool inplaceLeft)
    {
        StopShowTooltip();
        Area targetArea = target.Bounds;
        m_tooltipWnd.Pivot = new Vector2(inplaceLeft ? 1f : 0f, 0.5f);
        m_tooltipWnd.Position = target.ToWorldPoint(new Vector3(inplaceLeft ? targetArea.X : targetArea.Right, targetArea.Center.Y, 0f));
        UIRect arrow = m_tooltipArrow.Rect;
        m_tooltipWnd.AnchoredPosition += new Vector2(arrow.Size.X * (inplaceLeft ? -1f : 1f), 0f);
        (arrow.AnchorMin, arrow.AnchorMax, arrow.AnchoredPosition) = (m_tooltipWnd.Pivot, m_tooltipWnd.Pivot, Vector2.Zero);
        m_tooltipArrow.ImageFlipHorizontal(inplaceLeft);
        openRoutine = StartRoutine(Open());
    }

    IEnumerator Open()
    {
        yield return Wait.Seconds(TOOLTIP_DELAYTIME);
        m_tooltipWnd.Object.Active = true;
        for (float time = 0f; time < TOOLTIP_STARTTIME; time += Clock.Delta)
        {
            group.Alpha = time / TOOLTIP_STARTTIME;
            yield return null;
        }
        group.Alpha = 1f;
    }

    public void StopShowTooltip()
    {
        openRoutine?.Stop();
        openRoutine = null;
        m_tooltipWnd.Object.Active = false;
    }
}
