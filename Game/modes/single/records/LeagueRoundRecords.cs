using static Plumefrolic.eRECORD_CATEGORY;

namespace Q4;

/// <summary>
/// Brings the season's records up to date when a round of the league has ended: the own ones from the round, those of the rivals by chance.
/// Cups and finals have none.
/// </summary>
public static class LeagueRoundRecords
{
    static RoomManager Room => RoomManager.Instance;

    static SingleModeData League => SingleModeManager.Instance.m_data;

    static SingleLeagueRecordManager Manager => SingleLeagueRecordManager.Instance;

    /// <returns>Whether somebody else has the best average now.</returns>
    public static bool Update()
    {
        if (Room.IsSingleLeagueCupGame || Room.IsSingleLeaguePostSeason || League.CurrentGame is not { } game) return false;
        SingleMVPData season = Manager.LoadedMVPData;
        season.division = League.Division;
        season.SetRecordFromRoundingResult(Room.m_tMyPlayer, LoginData.Instance.playerID);
        NetPlayer? opponent = Room.IsSingleLeagueMatchGame ? Room.GetOtherPlayer() : null;
        long? met = opponent is null ? null : SingleModeManager.Instance.Opponent?.userVexaKey;
        if (met is { } rivalKey) season.SetRecordFromRoundingResult(opponent!, rivalKey);
        foreach (SingleLeaguePlayer rival in League.Players)
        {
            if (rival.IsMyPlayer()) continue;
            DrawLongShots(season, rival.userVexaKey);
            if (rival.userVexaKey != met) DrawHoles(season, rival);
        }
        if (Room.IsSingleLeagueStrokeGameAll) CountVictory(season, game);
        bool changed = season.CheckMVPStatus([.. League.Players.OrderBy(static player => player.m_totalRankByPoint)]);
        Manager.Save();
        return changed;
    }

    static void DrawLongShots(SingleMVPData season, long key)
    {
        float chipIns = Manager.SimulateProbabilityValue(season.division, CHIPIN_COUNT);
        season.InsertIntoOrModifyValue(CHIPIN_COUNT, chipIns, key);
        if (chipIns > 0f) Insert(CHIPIN_DISTANCE);
        Insert(PUTTING_DISTANCE);

        void Insert(eRECORD_CATEGORY category) =>
            season.InsertIntoOrModifyValue(category, Manager.SimulateProbabilityValue(season.division, category), key);
    }

    /// <summary>A rival has played as many holes as the player.</summary>
    static void DrawHoles(SingleMVPData season, SingleLeaguePlayer rival)
    {
        int holes = Room.m_tMyPlayer.mRoundingRecords.mRecords.GetHoleRecordCount();
        if (rival.GetRoundData(League.m_currentRoundIndex) is not { } round) return;
        for (int i = 0; i < holes; i++)
        {
            season.InsertIntoOrModifyValue(AVERAGE_SCORE, round.m_totalScore / (float)holes, rival.userVexaKey);
            float nearPin = Manager.SimulateProbabilityValue(season.division, AVERAGE_NEARPIN);
            season.InsertIntoOrModifyValue(AVERAGE_NEARPIN, nearPin, rival.userVexaKey);
        }
    }

    static void CountVictory(SingleMVPData season, SingleLeagueGame game)
    {
        if (League.GetAllPlayerDataForLeaderBoard(League.m_currentRoundIndex).FirstOrDefault() is { } winner
            && season.CheckAndSaveWinRecordForStroke(winner.userVexaKey, game.game_gruop, game.game_index))
            season.InsertIntoOrModifyValue(WIN_COUNT, 1f, winner.userVexaKey);
    }
}
