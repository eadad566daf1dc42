namespace Plumefrolic;

/// <summary>Two parties whose golfers take turns on the balls of their party. Until such matches are held, all play their own ball.</summary>
public sealed class GameRuleSwitchMatch : GameRuleVersus;
