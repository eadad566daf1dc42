namespace Plumefrolic;

/// <summary>The present for who has learned everything of a level.</summary>
public sealed class TutorialTipGradeReward
{
    [ExcelKey("LESSON_LEVEL")] public eTutorialTipStageType lessonLevel;
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE rewardType;
    [ExcelKey("REWARD_VALUE")] public int rewardValue;
}
