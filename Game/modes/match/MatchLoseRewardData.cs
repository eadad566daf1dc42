namespace Q4;

/// <summary>The texts for a consolation prize after several defeats.</summary>
public sealed class MatchLoseRewardData
{
    [ExcelKey("ID")] public uint id;
    [ExcelKey("TEXT")][TextKey] public string desc = "";
}
