/*
 * Passes a job's level and golfer count to ICampusUnlockCondition, which does the check: a level
 * below 1 is met at once, and otherwise a count of 0 still demands one golfer.
 */
namespace Plumefrolic;

/// <summary>The condition for opening a job.</summary>
public sealed class TeamActivityUnlock : ICampusUnlockCondition
{
    [ExcelKey("ACTIVITY_ID")] public int m_activityId;
    [ExcelKey("OPEN_LEVEL")] public int m_openLevel;
    [ExcelKey("COUNT")] public int m_requiredCharCount;
    [ExcelKey("DEFAULT_OPEN")] public bool m_isDefaultOpen;
    [ExcelKey("QUSET_TEXT")] public string m_unlockQuestText = "";
    [ExcelKey("NPC_TEXT")] public string m_unlockNpcText = "";
    [ExcelKey("NPC_IMG")] public string m_unlockNpcImage = "";

    int ICampusUnlockCondition.RequiredLevel => m_openLevel;

    int ICampusUnlockCondition.RequiredGolferCount => m_requiredCharCount;
}
