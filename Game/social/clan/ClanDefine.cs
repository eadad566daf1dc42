namespace Plumefrolic;

/// <summary>The rules for all clans.</summary>
public sealed class ClanDefine
{
    [ExcelKey("FOUND_TYPE")] public eITEM_TYPE createNeedType = eITEM_TYPE.GOLD;
    [ExcelKey("FOUND_VALUE")] public int createNeedValue;
    [ExcelKey("PERSON")] public int maxClanMember;
    [ExcelKey("MISSION_GROUP")] public int missionGroup;
    [ExcelKey("SEASON_START")] public string seasonStartTime = "";

    // The parts of a round of missions, in minutes.

    [ExcelKey("MISSION_TIME_S")] public int missionStartTime;
    [ExcelKey("MISSION_TIME_E")] public int missionEndTime;
    [ExcelKey("MISSION_TIME_FINISH")] public int missionCalculationTime;
}
