using System.Collections;

namespace Plumefrolic;

/// <summary>The league's ranking after the last hole, on all courses.</summary>
public sealed class UILeaderBoard : Component
{
    const int Columns = 3;

    public UILeaderBoardPlayer m_PlayerPrefab;
    public ScrollView m_List;

    public void Init()
    {
        SingleModeData league = League.m_data;
        int round = league.m_currentRoundIndex;
        SingleLeaguePlayer[] field = [.. league.GetAllPlayerDataForLeaderBoard(round)];
        List<UILeaderBoardPlayer> rows = UIUtil.ResizeChildren<UILeaderBoardPlayer>(m_PlayerPrefab.Transform.Parent!, field.Length);
        int last = league.CurrentGame is { } game ? league.Phase.PlacesIn(game) : field.Length;
        bool isBegun = Room.m_tMyPlayer.mRoundingRecords.mRecords.GetHoleRecordCount() > 0;
        int rank = 1, own = 0;
        for (int i = 0; i < field.Length; i++)
        {
            int score = field[i].GetRoundTotalScore(round);
            if (!isBegun || i > 0 && score != field[i - 1].GetRoundTotalScore(round)) rank = i + 1; // equal scores share a rank
            rows[i].SetPlayer(Math.Min(rank, last), field[i], isBegun ? score : null);
            if (field[i].IsMyPlayer()) own = i;
        }
        StartRoutine(ScrollTo(own / Columns / MathF.Max((field.Length - 1) / Columns, 1f)));
    }

    /// <summary>Waits a frame, until the list knows its height.</summary>
    IEnumerator ScrollTo(float fraction)
    {
        yield return null;
        m_List.Offset = m_List.Range * fraction;
    }
}
