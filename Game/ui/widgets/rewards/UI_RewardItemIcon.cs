namespace Plumefrolic;

/// <summary>One of several rewards to choose from. It only comes from a table, because nobody owns it yet.</summary>
public sealed class UI_RewardItemIcon : UI_RewardItem;
