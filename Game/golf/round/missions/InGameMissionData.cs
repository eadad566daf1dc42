namespace Plumefrolic;

/// <summary>A goal that a round can set.</summary>
public sealed class InGameMissionData
{
    [ExcelKey("MISSION_ID")] public int missionIndex;
    [ExcelKey("MISSION")] public INGAME_MISSION_TYPE missionType;

    /// <summary>The subject of the goal, depending on its type: a score, a type of shot, ground or contact, or a number.</summary>
    [ExcelKey("MISSION_SUB")] public string missionCondition = "";

    /// <summary>The special skill that the shot requires; empty for any.</summary>
    [ExcelKey("MISSION_SUB_2")] public string missionConditionSkill = "";

    /// <summary>The required count; less than 1 if a percentage is required.</summary>
    [ExcelKey("COUNT")] public int missionCount;

    /// <summary>The share, in percent.</summary>
    [ExcelKey("RATE")] public int missionRate;

    /// <summary>Text keys for the full description, and for a shorter one.</summary>
    [ExcelKey("MISSION_NAME")] public string missionDescription = "";
    [ExcelKey("POPUP_MISSION_NAME")] public string popupMissionNameText = "";

    /// <summary>The recommended distance for the goal in metres.</summary>
    [ExcelKey("DISTANCE")] public int recommandedDistance;

    public INGAME_MISSION_SUB_CONDITION_TYPE conditionCheckType =>
        missionCount > 0 ? INGAME_MISSION_SUB_CONDITION_TYPE.COUNT : INGAME_MISSION_SUB_CONDITION_TYPE.RATE;

    /// <summary>Whether the count is in metres instead of strokes.</summary>
    bool CountsMetres => missionType is INGAME_MISSION_TYPE.SHOT_AVERAGE or INGAME_MISSION_TYPE.RUNDIST;

    public string GetDescription(bool isOneLine) =>
        CTextData.GetTextFormat(isOneLine && popupMissionNameText != "" ? popupMissionNameText : missionDescription,
            CountsMetres ? MathF.Round(DistanceUnits.GetDistance(missionCount), 1) : missionCount);
}
