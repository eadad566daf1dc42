using System.Collections;

namespace Plumefrolic;

/// <summary>The players of a league game, ranked by their scores so far.</summary>
public sealed class UILeaderBoard : Component
{
    const int Columns = 3;

    public UILeaderBoardPlayer m_PlayerPrefab;
    public ScrollView m_List;

    public void Init()
    {
        SingleModeData league = League.m_data;
        int round = league.m_currentRoundIndex;
        SingleLeaguePlayer[] players = [.. league.GetAllPlayerDataForLeaderBoard(round)];
        List<UILeaderBoardPlayer> rows = UIUtil.ResizeChildren<UILeaderBoardPlayer>(m_PlayerPrefab.Transform.Parent!, players.Length);
        int lastRank = league.CurrentGame is { } game ? league.Phase.GetPlaceCount(game) : players.Length;
        bool hasStarted = Room.m_tMyPlayer.mRoundingRecords.mRecords.GetHoleRecordCount() > 0;
        int rank = 1, ownIndex = 0;
        for (int i = 0; i < players.Length; i++)
        {
            int score = players[i].GetRoundTotalScore(round);
            if (!hasStarted || i > 0 && score != players[i - 1].GetRoundTotalScore(round)) rank = i + 1; // equal scores share a rank
            rows[i].SetPlayer(Math.Min(rank, lastRank), players[i], hasStarted ? score : null);
            if (players[i].IsMyPlayer()) ownIndex = i;
        }
        StartRoutine(ScrollTo(ownIndex / Columns / MathF.Max((players.Length - 1) / Columns, 1f)));
    }

    /// <summary>Waits a frame, until the list knows its height.</summary>
    IEnumerator ScrollTo(float fraction)
    {
        yield return null;
        m_List.Offset = m_List.Range * fraction;
    }
}
