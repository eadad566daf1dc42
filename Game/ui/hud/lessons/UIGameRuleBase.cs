namespace Plumefrolic;

/// <summary>What the rule of the round has to say about the hole.</summary>
public abstract class UIGameRuleBase : UIGameBase;
