namespace Plumefrolic;

/// <summary>A place of the campus, and the condition for opening it.</summary>
public sealed class TeamActivityPlaceUnlock : ICampusUnlockCondition
{
    [ExcelKey("PLACE_TYPE")] public eCAMPUS_PLACE m_activityPlaceType;
    [ExcelKey("PLACE_NAME")] public string m_placeName = "";
    [ExcelKey("OPEN_LEVEL")] public int m_openLevel;
    [ExcelKey("COUNT")] public int m_requiredCharCount;

    /// <summary>Whether it opens by itself once the golfers are good enough.</summary>
    [ExcelKey("DEFAULT_OPEN")] public bool m_isDefaultOpen;

    /// <summary>Whether golfers can work there. Other places only lead to their own menu.</summary>
    [ExcelKey("TEAM_ACTIVITY")] public bool m_isActivity;

    /// <summary>Whether the place exists in the game at all.</summary>
    [ExcelKey("ACTIVITY")] public bool m_isOpenCotents;

    [ExcelKey("UNLOCK_TITLE")] public string m_unlockTitle = "";
    [ExcelKey("NPC_TEXT")] public string m_unlockNpcText = "";
    [ExcelKey("NPC_IMG")] public string m_unlockNpcImage = "";

    int ICampusUnlockCondition.RequiredLevel => m_openLevel;

    int ICampusUnlockCondition.RequiredGolferCount => m_requiredCharCount;
}
