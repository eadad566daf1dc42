using System.Globalization;

namespace Q4;

/// <content>
/// Test commands that shorten the league. Changes that only this device knows last until the next login, which restores the server's data.
/// </content>
public sealed partial class SingleModeManager
{
    const string DeviceOnlyHelp = "Only on this device, until the next login";

    [CheatMenu("Cheat/1_SingleMode/1_PopupTest")]
    static void ShowTestt()
    {
        (League.m_data.Season.PrevRank, League.m_data.Season.NewRank) = (2, 1);
        if (League.m_data.GetSingleLeagueRankChangeList().Count == 0) throw new InvalidOperationException("There is no season.");
        UIWindowManager.Instance?.ShowSingleLeagueRankChange();
    }

    /// <summary>Starts a full season in the first division, with a lent wood.</summary>
    [CheatMenu("Cheat/1_SingleMode/1_SeasonStart")]
    static void ReqSeasonStart() => Network.StartLeagueSeason(START_DIVISION_INDEX, eSINGLE_LEAGUE_TYPE.FULL, eGEAR_TYPE.WOOD,
        static () => Log.Info($"Season {League.SeasonId} has begun."), static () => Log.Warn("No season has begun."));

    /// <summary>Finishes all open rounds as victories at par.</summary>
    [CheatMenu("Cheat/1_SingleMode/2_AddRecord", Help = DeviceOnlyHelp)]
    static void CheatAddRecord()
    {
        SingleModeData data = League.m_data;
        foreach (SingleLeagueGame game in data.Phase.Games.Where(game => data.GetTryCount(game.game_index) == 0))
            data.Season.Results[game.game_index] = new SingleLeagueResult(Score: 0, Rank: 1, BirdPoint: 0, GearPoint: 0, Tries: 1);
        data.RecalculateRanks();
        Refresh();
    }

    [CheatMenu("Cheat/1_SingleMode/3_LoadData")]
    static void CheatLoadData()
    {
        if (Saves.Load<LeagueSeason>(SaveName) is not { } savedSeason)
            throw new InvalidOperationException("No season is saved on this device.");
        League.Begin(savedSeason);
        Changes.Mark();
    }

    [CheatMenu("Cheat/1_SingleMode/3_SaveData")]
    static void CheatSaveData() => League.Save();

    [CheatMenu("Cheat/1_SingleMode/3_StartRound", Help = "The round's number")]
    static void CheatGameStart(string index)
    {
        SingleLeagueGame game = FindRound(index);
        League.FindOpponents(game, () => Network.GAME_REQ_SINGLE_LEAGUE_GAME_START(game, League.GetTeam(game)));
    }

    /// <summary>Gives up the current round, or leaves the cup.</summary>
    [CheatMenu("Cheat/1_SingleMode/4_GiveUpRound", Help = "The round's number")]
    static void CheatGameGiveUp(string index)
    {
        SingleLeagueGame game = FindRound(index);
        if (CSceneMgr.Instance.IsSceneMainGame() && Room.IsSingleLeagueGame && game == League.GetCurrentSingleLeagueGame())
            Network.SendRoundResult(bGiveup: true);
        else if (game.game_type == eSINGLE_GAME_TYPE.COMPETITION) Network.LeaveLeagueCup(game, Changes.Mark);
        else throw new InvalidOperationException("This round isn't being played.");
    }

    /// <summary>The server pays only when a season is over.</summary>
    [CheatMenu("Cheat/1_SingleMode/6_LeagueReward", Help = "Records that the player holds: 0,1")]
    static void CheatLeagueReward(string recordRewardList) => Network.Send(new sGAME_REQ_SINGLE_LEAGUE_REWARD
    {
        seasonId = League.SeasonId,
        recordRank = [.. string.Concat(recordRewardList.Where(static letter => char.IsAsciiDigit(letter) || letter == ','))
            .Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(static record => (eSINGLE_LEAGUE_RECORD_RANK_CATEGORY)Cheats.Number(record)).Distinct()],
    });

    [CheatMenu("Cheat/1_SingleMode/Mission/Mission Add", Help = DeviceOnlyHelp + ". REGULAR_GAME|EVENT_GAME")]
    static void CheatSingleLeagueMissionAdd(string division, string missionType)
    {
        int divisionIndex = Cheats.Number(division);
        LeagueSeason season = League.m_data.Season;
        season.Missions.AddRange(ParseMissionTypes(missionType)
            .Where(type => League.Missions.Exists(row => row.divisionIndex == divisionIndex && row.missionType == type))
            .Except(season.Missions));
        Refresh();
    }

    /// <summary>The other missions are calculated from the season's results.</summary>
    [CheatMenu("Cheat/1_SingleMode/Mission/Mission Progress",
        Help = DeviceOnlyHelp + ". PERFECTSHOT_COUNT|FIELDSKILL_USE|REGULAR_MATCH_WIN")]
    static void CheatSingleLeagueMissionProgress(string division, string missionType, string addCount)
    {
        LeagueSeason season = League.m_data.Season;
        int count = int.TryParse(addCount, CultureInfo.InvariantCulture, out int parsedCount) ? parsedCount : 1;
        foreach (eSINGLE_LEAGUE_MISSION type in ParseMissionTypes(missionType))
        {
            if (type == eSINGLE_LEAGUE_MISSION.PERFECTSHOT_COUNT) season.PerfectShots += count;
            else if (type == eSINGLE_LEAGUE_MISSION.FIELDSKILL_USE) season.FieldSkills += count;
            else if (type == eSINGLE_LEAGUE_MISSION.REGULAR_MATCH_WIN) season.MatchWins += count;
            else throw new InvalidOperationException($"{type} depends on the season's results: use 2_AddRecord.");
        }
        Refresh();
    }

    [CheatMenu("Cheat/1_SingleMode/Mission/Mission Reset")]
    static void CheatSingleLeagueMissionReset()
    {
        LeagueSeason season = League.m_data.Season;
        (season.Missions, season.Announced, season.PerfectShots, season.FieldSkills, season.MatchWins) = ([], [], 0, 0, 0);
        Refresh();
    }

    [CheatMenu("Cheat/1_SingleMode/Mission/Show Mission Popup", Help = "Anything: the current season's missions are shown")]
    static void CheatSingleLeagueShowMissionPopup(string division, string missionType) =>
        UIWindowManager.Instance?.ShowSingleGameMission(atEnd: League.IsPostSeason);

    static SingleLeagueGame FindRound(string index) =>
        League.m_data.GetGame(Cheats.Number(index)) ?? throw new InvalidOperationException($"The season has no round {index}.");

    static IEnumerable<eSINGLE_LEAGUE_MISSION> ParseMissionTypes(string names) =>
        names.Split('|', StringSplitOptions.TrimEntries).Select(static name => Enum.Parse<eSINGLE_LEAGUE_MISSION>(name, ignoreCase: true));

    static void Refresh()
    {
        League.Save();
        Changes.Mark();
    }
}
