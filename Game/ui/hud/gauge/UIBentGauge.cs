namespace Plumefrolic;

/// <summary>A gauge that is bent where its zones lie: each zone is a window that shows its own piece of a bent band.</summary>
public abstract class UIBentGauge : UICurveGauge
{
    protected override void Place(UIRect zone, GaugeSpan span)
    {
        base.Place(zone, span);
        var band = (UIRect)zone.Child(0);
        band.AnchoredPosition = band.AnchoredPosition with { X = (band.Pivot.X - zone.AnchorMin.X) * BACKGROUND_WIDTH };
    }
}
