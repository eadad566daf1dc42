namespace Plumefrolic;

/// <summary>What the team had before its last gain of experience: the gauges of the results begin there.</summary>
public readonly record struct AccountInfoBeforeLevelUp(uint level, uint exp, uint gain_exp);
