namespace Q4;

/// <content>How the opponent of a match plays.</content>
public sealed partial class SingleModeManager
{
    /// <summary>
    /// Looks for holes that somebody has played with the scores that are drawn for the opponent, who then plays them like that. If there are
    /// none, the opponent plays as well as its golfer can. In other rounds rivals are only reckoned.
    /// </summary>
    /// <param name="ready">Hears of it in any case.</param>
    public void FindOpponent(SingleLeagueGame game, Action ready)
    {
        AINPCManager.Instance.ClearReplayData();
        if (OpponentIn(game) is not { } opponent)
        {
            ready();
            return;
        }
        sbyte[] card = m_data.CardOf(game, opponent);
        var wanted = new ReplayAIDownloadInfo(game.GetStageIndex(m_data.Season.StageSeed), card.Length)
        {
            m_fixedScores = card, m_randKey = opponent.m_playerIndex,
        };
        ReplayDataManager.Instance.RequestDownloadReplayRoundData(wanted, result =>
        {
            if (result.Round is { } round) LetPlay(opponent, round, GetTeam(game)[0]);
            ready();
        });
    }

    /// <param name="own">Who plays for the player.</param>
    static void LetPlay(SingleLeaguePlayer opponent, ReplayRoundData round, eCHAR_TYPE own)
    {
        AINPCManager.Instance.AddReplayRoundDataForAI(round, opponent.TeamName, tagPlayCharCount: 1);
        ReplayRoundData.Dress(round.DeckInfo.DeckInfoList[0], NetAIPlayer.GolferOf(opponent, own));
    }
}
