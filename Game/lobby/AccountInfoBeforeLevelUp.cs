namespace Plumefrolic;

/// <summary>The team's level and experience before its last gain. The gauges of the result screens start there.</summary>
public readonly record struct AccountInfoBeforeLevelUp(uint level, uint exp, uint gain_exp);
