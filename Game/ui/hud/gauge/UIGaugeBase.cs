namespace Plumefrolic;

/// <summary>A view of the gauge, which places the zones and the cursor.</summary>
public abstract class UIGaugeBase : Component
{
    /// <summary>All times are half the width of a zone, in seconds. The offset is the shift of the zones by a slope.</summary>
    public virtual void SetImpactTime(float gaugehalftime, float gaugeoffsettime, float perfecthalftime,
        float nicehalftime, float goodhalftime, float normalhalftime)
    { }

    /// <param name="percent">100 at the cursor's start, 50 in the middle, below 0 on its run-out.</param>
    public virtual void SetCursorPercent(float percent) { }

    public bool IsShow() => Object.Active;

    public void Show(bool bShow) => Object.Active = bShow;
}
