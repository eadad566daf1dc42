namespace Plumefrolic;

/// <summary>A gauge that is curved in the area of its zones: each zone shows its section of a curved band.</summary>
public abstract class UIBentGauge : UICurveGauge
{
    protected override void PlaceZone(UIRect zone, GaugeSpan span)
    {
        base.PlaceZone(zone, span);
        var band = (UIRect)zone.Child(0);
        band.AnchoredPosition = band.AnchoredPosition with { X = (band.Pivot.X - zone.AnchorMin.X) * BACKGROUND_WIDTH };
    }
}
