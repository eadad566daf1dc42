namespace Q4;

/// <content>Finds recordings for the player's opponents in a round.</content>
public sealed partial class SingleModeManager
{
    /// <summary>Seconds after which the search for recordings ends.</summary>
    const float MaxSearchDuration = 6f;

    /// <summary>The number of the current search. A new one cancels the previous one.</summary>
    int search;

    /// <summary>
    /// Searches for recorded holes that match the scores drawn for the rivals in the player's group. Without a recording, the opponent in a
    /// match is controlled by the computer, and the rivals in a stroke round only get their drawn scores, like those in other groups.
    /// </summary>
    /// <param name="ready">Always called, unless another search begins first.</param>
    public void FindOpponents(SingleLeagueGame game, Action ready)
    {
        int own = ++search;
        double end = Clock.RealTime + MaxSearchDuration;
        uint stage = game.GetStageIndex(m_data.Season.StageSeed);
        AINPCManager recordings = AINPCManager.Instance;
        recordings.ClearReplayData();
        SingleLeaguePlayer[] rivals = game.IsMatchPlay || game.IsStrokePlay
            ? [.. GetGroupPlayers(game, GetMyGroupNum(game)).Where(static player => player.m_playerIndex != 0)] : [];
        int[] keys = [.. Enumerable.Range(1, Math.Max(rivals.Length, ReplayAIDownloadInfo.MaxKeys))];
        CUtil.Shuffle(keys);
        var left = new Queue<(SingleLeaguePlayer Rival, int Key)>(rivals.Zip(keys));
        List<ReplayRoundData> company = [];
        if (AutoSimulationManager.IsAutoSimulationDefined || rivals.Length == 0) FindNext();
        else FindOwnPlay();

        // The recording that the player's golfers follow in automatic play
        void FindOwnPlay()
        {
            int holes = CStageData.Instance.GetStage(stage)!.HoleCount + (game.IsMatchPlay ? 1 : 0);
            (sbyte[] scores, int[] distances) = recordings.AutoPlayRandomScores(stage, holes, GetTeam(game), game.IsMatchPlay);
            var wanted = new ReplayAIDownloadInfo(stage, holes)
            {
                m_fixedScores = scores, m_distanceByHole = distances, m_randKey = keys[^1], Company = company,
            };
            Find(wanted, round => recordings.ReplayRounDataForAutoPlay = round);
        }

        void FindNext()
        {
            if (Clock.RealTime >= end || !left.TryDequeue(out (SingleLeaguePlayer Rival, int Key) next))
            {
                ready();
                return;
            }
            sbyte[] card = m_data.CardOf(game, next.Rival);
            if (game.IsMatchPlay) card = [.. card, ReplayAIDownloadInfo.PlayOffScore];
            var wanted = new ReplayAIDownloadInfo(stage, card.Length)
            {
                m_fixedScores = card, m_randKey = next.Key, m_fiexdHoleCupIndexes = company is [var first, ..] ? first.Cups : null,
                Company = game.IsStrokePlay || company.Count > 0 ? company : null,
            };
            Find(wanted, round => AssignRecordedRound(next.Rival, round, GetTeam(game)));
        }

        void Find(ReplayAIDownloadInfo wanted, Action<ReplayRoundData> take) => Replays.RequestDownloadReplayRoundData(wanted, result =>
        {
            if (own != search) return;
            if (result.IsCalledOff) left.Clear();
            if (result.Round is { } round)
            {
                company.Add(round);
                take(round);
            }
            FindNext();
        });
    }

    /// <summary>The opponent gets as many golfers as the player, including a friend's. The rival's own golfer comes first.</summary>
    /// <param name="own">The player's golfers.</param>
    void AssignRecordedRound(SingleLeaguePlayer opponent, ReplayRoundData round, List<eCHAR_TYPE> own)
    {
        AINPCManager.Instance.AddReplayRoundDataForAI(round, opponent.TeamName, own.Count + (Guest is null ? 0 : 1));
        List<PLAY_DECK_INFO> team = round.DeckInfo.DeckInfoList;
        eCHAR_TYPE lead = NetAIPlayer.GolferOf(opponent, own[0]);
        int place = team.FindIndex(golfer => golfer.charType == lead);
        if (place < 0) ReplayRoundData.Dress(team[0], lead);
        else (team[0], team[place]) = (team[place], team[0]);
    }
}
