namespace Plumefrolic;

/// <summary>A goal that a round can set.</summary>
public sealed class InGameMissionData
{
    [ExcelKey("MISSION_ID")] public int missionIndex;
    [ExcelKey("MISSION")] public INGAME_MISSION_TYPE missionType;

    /// <summary>How often; less than 1 if a share counts.</summary>
    [ExcelKey("COUNT")] public int missionCount;

    /// <summary>The share, in percent.</summary>
    [ExcelKey("RATE")] public int missionRate;

    /// <summary>Text keys: the whole sentence, and a shorter one where there is little room.</summary>
    [ExcelKey("MISSION_NAME")] public string missionDescription = "";
    [ExcelKey("POPUP_MISSION_NAME")] public string popupMissionNameText = "";

    public INGAME_MISSION_SUB_CONDITION_TYPE conditionCheckType =>
        missionCount > 0 ? INGAME_MISSION_SUB_CONDITION_TYPE.COUNT : INGAME_MISSION_SUB_CONDITION_TYPE.RATE;

    public string GetDescription(bool isOneLine) =>
        CTextData.GetTextFormat(isOneLine && popupMissionNameText != "" ? popupMissionNameText : missionDescription, missionCount);
}
