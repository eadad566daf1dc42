namespace Plumefrolic;

/// <summary>The moods that a golfer shows at work.</summary>
public sealed class TeamActivityEmoticon
{
    [ExcelKey("CHARACTER")] public eCHAR_TYPE m_charType;
    [ExcelKey("TYPE")] public eACTIVITY_STATE m_activityState;
    [ExcelKey("ACTIVITY_RANK")] public eCAMPUS_ACTIVITY_GRADE m_activityRank;
    [ExcelKey("EMOTICON_ID")] public int[] m_emotionIds = [];

    /// <summary>Without the columns that are empty.</summary>
    public IReadOnlyList<int> EmoticonIdList => field ??= [.. m_emotionIds.Where(static id => id > 0)];
}
