namespace Plumefrolic;

/// <summary>A way to draw the gauge: it places the zones and the cursor.</summary>
public abstract class UIGaugeBase : Component
{
    /// <summary>All times are halves, in seconds; the offset is how far the slope moves the zones.</summary>
    public virtual void SetImpactTime(float gaugehalftime, float gaugeoffsettime, float perfecthalftime,
        float nicehalftime, float goodhalftime, float normalhalftime)
    { }

    /// <param name="percent">100 where the cursor starts, 50 in the middle, below 0 on its way out.</param>
    public virtual void SetCursorPercent(float percent) { }

    public bool IsShow() => Object.Active;

    public void Show(bool bShow) => Object.Active = bShow;
}
