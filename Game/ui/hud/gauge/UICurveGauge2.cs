namespace Plumefrolic;

/// <summary>The standard gauge in another design.</summary>
public sealed class UICurveGauge2 : UICurveGauge;
