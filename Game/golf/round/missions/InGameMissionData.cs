namespace Plumefrolic;

/// <summary>A goal that a round can set.</summary>
public sealed class InGameMissionData
{
    [ExcelKey("MISSION_ID")] public int missionIndex;
    [ExcelKey("MISSION")] public INGAME_MISSION_TYPE missionType;

    /// <summary>What the goal is about, in the words of its kind: a score, a kind of shot, of ground or of bump, or a number.</summary>
    [ExcelKey("MISSION_SUB")] public string missionCondition = "";

    /// <summary>The special skill that such a shot must be played with; empty if any will do.</summary>
    [ExcelKey("MISSION_SUB_2")] public string missionConditionSkill = "";

    /// <summary>How often; less than 1 if a share counts.</summary>
    [ExcelKey("COUNT")] public int missionCount;

    /// <summary>The share, in percent.</summary>
    [ExcelKey("RATE")] public int missionRate;

    /// <summary>Text keys: the whole sentence, and a shorter one where there is little room.</summary>
    [ExcelKey("MISSION_NAME")] public string missionDescription = "";
    [ExcelKey("POPUP_MISSION_NAME")] public string popupMissionNameText = "";

    /// <summary>Metres from which the goal is best tried.</summary>
    [ExcelKey("DISTANCE")] public int recommandedDistance;

    public INGAME_MISSION_SUB_CONDITION_TYPE conditionCheckType =>
        missionCount > 0 ? INGAME_MISSION_SUB_CONDITION_TYPE.COUNT : INGAME_MISSION_SUB_CONDITION_TYPE.RATE;

    /// <summary>Whether metres are counted, not strokes.</summary>
    bool CountsMetres => missionType is INGAME_MISSION_TYPE.SHOT_AVERAGE or INGAME_MISSION_TYPE.RUNDIST;

    public string GetDescription(bool isOneLine) =>
        CTextData.GetTextFormat(isOneLine && popupMissionNameText != "" ? popupMissionNameText : missionDescription,
            CountsMetres ? MathF.Round(Units.GetDistance(missionCount), 1) : missionCount);
}
