namespace Q4;

/// <summary>What is said to somebody who has lost a few matches and gets something for it.</summary>
public sealed class MatchLoseRewardData
{
    [ExcelKey("ID")] public uint id;
    [ExcelKey("TEXT")][TextKey] public string desc = "";
}
