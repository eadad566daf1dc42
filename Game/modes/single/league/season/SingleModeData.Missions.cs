namespace Q4;

/// <content>The season's missions. Their progress is calculated from its results.</content>
public sealed partial class SingleModeData
{
    public IReadOnlyList<SingleLeagueMissionData> Missions =>
        League.Missions.FindAll(row => row.divisionIndex == Season.Division && Season.Missions.Contains(row.missionType));

    public int GetProgress(SingleLeagueMissionData mission) => mission.missionType switch
    {
        eSINGLE_LEAGUE_MISSION.REGULAR_GAME => CountTries(eSINGLE_GAME_TYPE.REGULAR),
        eSINGLE_LEAGUE_MISSION.EVENT_GAME =>
            regular.Games.Count(game => game.game_type == eSINGLE_GAME_TYPE.EVENT
                && Season.Regular.GetValueOrDefault(game.game_index)?.Rank > 0),
        eSINGLE_LEAGUE_MISSION.REGULAR_MATCH_WIN => Season.MatchWins,
        eSINGLE_LEAGUE_MISSION.RECORD_RANKING_COUNT => SingleLeagueRecordManager.Instance.OwnRecords.Count,
        eSINGLE_LEAGUE_MISSION.COMPETITION_RANK => CupRank <= mission.missionCompleteCount ? mission.missionCompleteCount : 0,
        eSINGLE_LEAGUE_MISSION.POST_ENTER => PostSeasonMode || PostSeasonQualified() ? 1 : 0,
        eSINGLE_LEAGUE_MISSION.PERFECTSHOT_COUNT => Season.PerfectShots,
        eSINGLE_LEAGUE_MISSION.FIELDSKILL_USE => Season.FieldSkills,
        eSINGLE_LEAGUE_MISSION.SINGLE_GEAR_LEVEL => LeagueGear.m_GearData?.Level ?? 0,
        _ => 0,
    };

    int CountTries(eSINGLE_GAME_TYPE type) =>
        regular.Games.Sum(game => game.game_type == type ? Season.Regular.GetValueOrDefault(game.game_index)?.Tries ?? 0 : 0);

    /// <param name="atEnd">Whether the season is over, so that missions which depend on its end are decided.</param>
    public bool IsFulfilled(SingleLeagueMissionData mission, bool atEnd) =>
        (!mission.isEndClear || atEnd || mission.missionType == eSINGLE_LEAGUE_MISSION.POST_ENTER && PostSeasonMode)
        && GetProgress(mission) >= mission.missionCompleteCount;

    /// <summary>
    /// Whether there are missions that the player hasn't seen yet, or a fulfilled one that hasn't been shown. Missions that depend on the
    /// season's end are excluded, because the end shows them.
    /// </summary>
    public bool IsMissionTicker => Missions.Count > 0 && !Season.HasSeenMissions || Missions.Any(mission => !mission.isEndClear
        && IsFulfilled(mission, atEnd: false) && !Season.Announced.Contains(mission.missionType));

    /// <summary>The player has seen the missions.</summary>
    public void MarkMissionsSeen()
    {
        Season.HasSeenMissions = true;
        Season.Announced = [.. Missions.Where(mission => IsFulfilled(mission, atEnd: false)).Select(static mission => mission.missionType)];
    }
}
