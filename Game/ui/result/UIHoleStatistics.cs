using Q4.GAME;

namespace Plumefrolic;

/// <summary>What the own strokes were like, hole by hole.</summary>
public sealed class UIHoleStatistics : Component
{
    public UIScoreRow m_HoleNo;
    public UIScoreRow m_Fairways;
    public UIScoreRow m_Greens;
    public UIScoreRow m_Putts;
    public UIScoreRow m_Perfects;

    public void Init(IReadOnlyList<Record> played, CStage stage, ScoreCardTotals totals)
    {
        int holes = Math.Max(stage.HoleCount, played.Count);
        m_HoleNo.WriteHoles(stage, holes);
        foreach (UIScoreRow row in (ReadOnlySpan<UIScoreRow>)[m_Fairways, m_Greens, m_Putts, m_Perfects])
        {
            row.Resize(holes);
            foreach (UIScoreCell cell in row.Cells) cell.Write("·");
        }
        for (int i = 0; i < played.Count; i++)
        {
            Record hole = played[i];
            if (ScoreCardTotals.HasFairway(hole)) m_Fairways.Cells[i].WriteMark(hole.mFairwayOn);
            else m_Fairways.Cells[i].Write("-");
            if (ScoreCardTotals.IsWhole(hole)) m_Greens.Cells[i].WriteMark(hole.mParOn);
            else m_Greens.Cells[i].Write("-");
            m_Putts.Cells[i].Write($"{hole.mPuttingCount}");
            m_Perfects.Cells[i].Write($"{hole.mPerfectCount}");
        }
        (m_Fairways.Total, m_Greens.Total) = ($"{totals.FairwayPercent}%", $"{totals.GreenPercent}%");
        (m_Putts.Total, m_Perfects.Total) = ($"{totals.Putts}", $"{totals.PerfectShots}");
    }
}
