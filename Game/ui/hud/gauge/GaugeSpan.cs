namespace Plumefrolic;

/// <summary>A part of the gauge, as shares of the range in which the cursor can be stopped.</summary>
public readonly record struct GaugeSpan(float From, float To)
{
    public static readonly GaugeSpan Whole = new(0f, 1f);

    /// <summary>The surroundings of a point, limited to this part.</summary>
    public GaugeSpan Around(float center, float halfWidth) =>
        new(Math.Clamp(center - halfWidth, From, To), Math.Clamp(center + halfWidth, From, To));
}
