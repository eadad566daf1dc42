namespace Plumefrolic;

/// <summary>The reward for completing all lessons of a level.</summary>
public sealed class TutorialTipGradeReward
{
    [ExcelKey("LESSON_LEVEL")] public eTutorialTipStageType lessonLevel;
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE rewardType;
    [ExcelKey("REWARD_VALUE")] public int rewardValue;
}
