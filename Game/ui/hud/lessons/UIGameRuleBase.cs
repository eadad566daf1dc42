namespace Plumefrolic;

/// <summary>A message of the round's rule about the hole.</summary>
public abstract class UIGameRuleBase : UIGameBase;
