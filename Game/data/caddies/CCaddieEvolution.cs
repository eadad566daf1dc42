/*
 * Describes one evolution step: the level and rank it belongs to and the missions that lead to it.
 * The table stores missions as parallel columns, which SetMissionList joins into missionList once
 * after loading. Until then missionList is empty, and GetMission returns null for any index.
 */
namespace Plumefrolic;

/// <summary>A rise in rank, with its missions.</summary>
public sealed class CCaddieEvolution
{
    [ExcelKey("CADDIE_LEVEL")] public int evolutionLevel;
    [ExcelKey("EVOLUTION_RANK")] public int evolutionRank;
    [ExcelKey("MISSION")] public eTOTAL_GAME_MODE[] missionConditionGameMode = [];
    [ExcelKey("MISSION_SUB")] public CADDIE_EVOLUTION_MISSION_CONDITION_TYPE[] missionConditionCompliteType = [];
    [ExcelKey("COUNT")] public int[] missionConditionCount = [];
    [ExcelKey("TEXT")] public string[] missionConditionText = [];
    [ExcelKey("NAVIGATION")] public eMENU_MODE[] missionNavigationGamMode = [];
    [ExcelKey("TAP_TYPE")] public string tapType = "";

    public IReadOnlyList<CCaddieEvolutionMission> missionList = [];

    /// <summary>Creates the missions from the columns, whose entries belong together by their index.</summary>
    internal void SetMissionList()
    {
        // The shortest column decides: with three game modes but two counts, two missions are
        // made, so no index runs past an array.
        int count = new[]
        {
            missionConditionGameMode.Length, missionConditionCompliteType.Length, missionConditionCount.Length, missionConditionText.Length,
            missionNavigationGamMode.Length,
        }.Min();
        missionList =
        [
            .. Enumerable.Range(0, count).Select(i => new CCaddieEvolutionMission(
                missionConditionGameMode[i], missionConditionCompliteType[i], missionConditionCount[i],
                missionConditionText[i], missionNavigationGamMode[i])),
        ];
    }

    /// <summary>
    /// Null for an index outside the list, including negative ones.
    /// </summary>
    public CCaddieEvolutionMission? GetMission(int index) => index >= 0 && index < missionList.Count ? missionList[index] : null;

    /// <summary>
    /// Progress is matched to missions by index. A step without missions, such as the starting
    /// rank, counts as complete.
    /// </summary>
    public bool CheckMissionComplete(IReadOnlyList<int> progress) =>
        missionList.Zip(progress).All(pair => pair.First.CheckMissionComplete(pair.Second));
}
