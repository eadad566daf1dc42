namespace Plumefrolic;

/// <summary>The result that a level requires for one of its grades, and the reward for it.</summary>
public sealed class LearningModeGameRuleTable
{
    [ExcelKey("resultGroup")] public int resultGroup;
    [ExcelKey("resultGrade")] public int resultGrade;

    /// <summary>Metres or holes.</summary>
    [ExcelKey("min")] public int min;
    [ExcelKey("Max")] public int Max;

    [ExcelKey("reward")] public int reward;
}
