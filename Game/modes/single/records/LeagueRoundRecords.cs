using static Plumefrolic.eRECORD_CATEGORY;

namespace Q4;

/// <summary>
/// Updates the season's records after a round of the league: the player's from the round, and those of the rivals at random. Cups, finals
/// and near-pin games have no records.
/// </summary>
public static class LeagueRoundRecords
{
    static SingleModeData Data => League.m_data;

    static SingleLeagueRecordManager Records => SingleLeagueRecordManager.Instance;

    public static void Update()
    {
        if (Room.IsSingleLeagueCupGame || Room.IsSingleLeaguePostSeason || Room.IsNearPinGame || Data.CurrentGame is not { } game) return;
        SingleMVPData season = Records.LoadedMVPData;
        season.division = Data.Division;
        season.SetRecordFromRoundingResult(Room.m_tMyPlayer, Login.playerID);
        NetPlayer? opponent = Room.IsSingleLeagueMatchGame ? Room.GetOtherPlayer() : null;
        long? opponentKey = opponent is null ? null : League.Opponent?.userVexaKey;
        if (opponentKey is { } rivalKey) season.SetRecordFromRoundingResult(opponent!, rivalKey);
        foreach (SingleLeaguePlayer rival in Data.Players)
        {
            if (rival.IsMyPlayer()) continue;
            DrawLongShots(season, rival.userVexaKey);
            if (rival.userVexaKey != opponentKey && rival.GetRoundData(Data.m_currentRoundIndex) is not null)
                DrawHoles(season, rival.userVexaKey,
                    [.. Data.GetCard(game, rival).Take(Room.m_tMyPlayer.mRoundingRecords.mRecords.GetHoleRecordCount())]);
        }
        if (Room.IsSingleLeagueStrokeGameAll) CountVictory(season, game, Data.Players);
        season.CheckMVPStatus([.. Data.Players.OrderBy(static player => player.m_totalRankByPoint)]);
        Records.Save();
    }

    static void DrawLongShots(SingleMVPData season, long key)
    {
        float chipIns = Records.SimulateProbabilityValue(season.division, CHIPIN_COUNT);
        season.InsertIntoOrModifyValue(CHIPIN_COUNT, chipIns, key);
        if (chipIns > 0f) Insert(CHIPIN_DISTANCE);
        Insert(PUTTING_DISTANCE);

        void Insert(eRECORD_CATEGORY category) =>
            season.InsertIntoOrModifyValue(category, Records.SimulateProbabilityValue(season.division, category), key);
    }

    /// <param name="card">The holes that a rival has played, as many as the player.</param>
    static void DrawHoles(SingleMVPData season, long key, sbyte[] card)
    {
        float average = card.Sum(static hole => hole) / (float)Math.Max(card.Length, 1);
        for (int i = 0; i < card.Length; i++)
        {
            season.InsertIntoOrModifyValue(AVERAGE_SCORE, average, key);
            season.InsertIntoOrModifyValue(AVERAGE_NEARPIN, Records.SimulateProbabilityValue(season.division, AVERAGE_NEARPIN), key);
        }
    }

    /// <summary>
    /// Restores the season's records if this device has lost them or another device has continued the season. Records of places and scores
    /// are calculated again, and the rivals' long shots are drawn again; the player's own are lost.
    /// </summary>
    /// <param name="includedRounds">The rounds that are already included in the saved records.</param>
    public static void Restore(IReadOnlyCollection<ushort> includedRounds)
    {
        SingleMVPData season = Records.LoadedMVPData;
        season.division = Data.Division;
        List<SingleLeaguePlayer> players = Data.Regular.Players;
        foreach (SingleLeagueGame game in Data.Regular.Games)
        {
            int holes = LeagueCourses.GetStage(game)?.HoleCount ?? 0;
            if (!game.IsStrokePlay || includedRounds.Contains(game.game_index)
                || Data.MyPlayerForRegularResult?.GetRoundData(game.game_index) is not { } ownRound) continue;
            season.InsertIntoOrModifyValue(AVERAGE_SCORE, ownRound.m_totalScore / (float)Math.Max(holes, 1), Login.playerID);
            foreach (SingleLeaguePlayer rival in players.Where(static player => !player.IsMyPlayer()))
            {
                DrawLongShots(season, rival.userVexaKey);
                DrawHoles(season, rival.userVexaKey, Data.GetCard(game, rival));
            }
            CountVictory(season, game, players);
        }
        season.CheckMVPStatus(players);
        Records.Save();
    }

    /// <summary>If scores are equal, the player who is higher on the leader board wins.</summary>
    static void CountVictory(SingleMVPData season, SingleLeagueGame game, List<SingleLeaguePlayer> players)
    {
        if (players.MinBy(player => (player.GetRoundTotalScore(game.game_index), player.m_playerIndex)) is { } winner
            && season.CheckAndSaveWinRecordForStroke(winner.userVexaKey, game.game_gruop, game.game_index))
            season.InsertIntoOrModifyValue(WIN_COUNT, 1f, winner.userVexaKey);
    }
}
