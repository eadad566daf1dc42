namespace Plumefrolic;

/// <summary>The usual gauge with other looks.</summary>
public sealed class UICurveGauge2 : UICurveGauge;
