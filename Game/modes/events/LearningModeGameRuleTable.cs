namespace Plumefrolic;

/// <summary>What a level's round has to come to for one of its grades.</summary>
public sealed class LearningModeGameRuleTable
{
    public int resultGrade;
    public int min;
    public int Max;
}
