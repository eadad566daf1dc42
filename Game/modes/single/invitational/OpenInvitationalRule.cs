namespace Plumefrolic;

/// <summary>How a group of the open invitational plays.</summary>
public sealed class OpenInvitationalRule
{
    [ExcelKey("GROUP")] public byte groupId;
    [ExcelKey("MIN_GRADE")] public eTOUR_GRADE minGrade;
    [ExcelKey("MIN_TIER")] public byte minTier;
    [ExcelKey("GROUP_TEXT")] public string groupText = "";

    [ExcelKey("PLAY_COUNT_STAGE1")] public int playCountStage1;
    [ExcelKey("PLAY_COUNT_STAGE2")] public int playCountStage2;

    /// <summary>
    /// Minutes before the week's end: the first for a warning that a round may be too late, the second when no more rounds can start.
    /// </summary>
    [ExcelKey("OPEN_INVI_REMAIN_TIME_1")] public int remainTimeWarning1;
    [ExcelKey("OPEN_INVI_REMAIN_TIME_2")] public int remainTimeWarning2;
    [ExcelKey("SPEND_LIMIT")] public byte spendCountLimitIndex;

    /// <summary>Tier 1 is the highest of a grade.</summary>
    public bool IsReached(eTOUR_GRADE grade, byte tier) => grade > minGrade || grade == minGrade && tier <= minTier;
}
