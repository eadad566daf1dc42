namespace Plumefrolic;

/// <summary>A prize among several to choose from. It stands only in a table: nobody has it yet.</summary>
public sealed class UI_RewardItemIcon : UI_RewardItem;
