namespace Q4;

/// <content>Finds recordings for the player's opponents in a round.</content>
public sealed partial class SingleModeManager
{
    /// <summary>Seconds after which the search for recordings ends.</summary>
    const float MaxSearchDuration = 6f;

    /// <summary>The number of the current search. A new one cancels the previous one.</summary>
    int latestSearch;

    /// <summary>
    /// Searches for recorded holes that match the scores drawn for the rivals in the player's group. Without a recording, the opponent in a
    /// match is controlled by the computer, and the rivals in a stroke round only get their drawn scores, like those in other groups.
    /// </summary>
    /// <param name="onDone">Always called, unless another search begins first.</param>
    public void FindOpponents(SingleLeagueGame game, Action onDone)
    {
        int thisSearch = ++latestSearch;
        double deadline = Clock.RealTime + MaxSearchDuration;
        uint stage = game.GetStageIndex(m_data.Season.StageSeed);
        AINPCManager recordings = AINPCManager.Instance;
        recordings.ClearReplayData();
        SingleLeaguePlayer[] rivals = game.IsMatchPlay || game.IsStrokePlay
            ? [.. GetGroupPlayers(game, GetMyGroupNum(game)).Where(static player => player.m_playerIndex != 0)] : [];
        int[] keys = [.. Enumerable.Range(1, Math.Max(rivals.Length, ReplayAIDownloadInfo.MaxKeys))];
        CUtil.Shuffle(keys);
        var remainingRivals = new Queue<(SingleLeaguePlayer Rival, int Key)>(rivals.Zip(keys));
        List<ReplayRoundData> foundRounds = [];
        if (AutoSimulationManager.IsAutoSimulationDefined || rivals.Length == 0) FindNext();
        else FindAutoPlayRound();

        // The recording that the player's golfers follow in automatic play
        void FindAutoPlayRound()
        {
            int holes = CStageData.Instance.GetStage(stage)!.HoleCount + (game.IsMatchPlay ? 1 : 0);
            (sbyte[] scores, int[] distances) = recordings.AutoPlayRandomScores(stage, holes, GetTeam(game), game.IsMatchPlay);
            var request = new ReplayAIDownloadInfo(stage, holes)
            {
                m_fixedScores = scores, m_distanceByHole = distances, m_randKey = keys[^1], SimultaneousRounds = foundRounds,
            };
            Find(request, round => recordings.ReplayRounDataForAutoPlay = round);
        }

        void FindNext()
        {
            if (Clock.RealTime >= deadline || !remainingRivals.TryDequeue(out (SingleLeaguePlayer Rival, int Key) next))
            {
                onDone();
                return;
            }
            sbyte[] rivalScores = m_data.GetCard(game, next.Rival);
            if (game.IsMatchPlay) rivalScores = [.. rivalScores, ReplayAIDownloadInfo.PlayOffScore];
            var request = new ReplayAIDownloadInfo(stage, rivalScores.Length)
            {
                m_fixedScores = rivalScores, m_randKey = next.Key, m_fiexdHoleCupIndexes = foundRounds is [var first, ..] ? first.Cups
                    : null,
                SimultaneousRounds = game.IsStrokePlay || foundRounds.Count > 0 ? foundRounds : null,
            };
            Find(request, round => AssignRecordedRound(next.Rival, round, GetTeam(game)));
        }

        void Find(ReplayAIDownloadInfo request, Action<ReplayRoundData> useRound) =>
            Replays.RequestDownloadReplayRoundData(request, result =>
        {
            if (thisSearch != latestSearch) return;
            if (result.IsCancelled) remainingRivals.Clear();
            if (result.Round is { } round)
            {
                foundRounds.Add(round);
                useRound(round);
            }
            FindNext();
        });
    }

    /// <summary>The opponent gets as many golfers as the player, including a friend's. The rival's own golfer comes first.</summary>
    /// <param name="ownGolfers">The player's golfers.</param>
    void AssignRecordedRound(SingleLeaguePlayer opponent, ReplayRoundData round, List<eCHAR_TYPE> ownGolfers)
    {
        AiOpponents.AddReplayRoundDataForAI(round, opponent.TeamName, ownGolfers.Count + (Guest is null ? 0 : 1));
        List<PLAY_DECK_INFO> team = round.DeckInfo.DeckInfoList;
        eCHAR_TYPE firstGolfer = NetAIPlayer.GetGolfer(opponent, ownGolfers[0]);
        int index = team.FindIndex(golfer => golfer.charType == firstGolfer);
        if (index < 0) ReplayRoundData.ReplaceGolfer(team[0], firstGolfer);
        else (team[0], team[index]) = (team[index], team[0]);
    }
}
