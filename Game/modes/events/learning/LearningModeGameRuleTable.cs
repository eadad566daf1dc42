namespace Plumefrolic;

/// <summary>What a level's round has to come to for one of its grades, and what that brings.</summary>
public sealed class LearningModeGameRuleTable
{
    [ExcelKey("resultGroup")] public int resultGroup;
    [ExcelKey("resultGrade")] public int resultGrade;

    /// <summary>Metres or holes.</summary>
    [ExcelKey("min")] public int min;
    [ExcelKey("Max")] public int Max;

    [ExcelKey("reward")] public int reward;
}
