using System.Collections;

namespace Plumefrolic;

/// <summary>
/// Shown after a league game that has improved the player's rank: first the points are added, and then the player and the rival switch
/// places.
/// </summary>
public sealed class UISingleLeagueRankChange : Component
{
    const float CountDelay = 1f;
    const float MoveDelay = 0.5f;

    public UISingleLeagueRankSlot m_myRow;
    public UISingleLeagueRankSlot m_anotherRow;
    public ClipPlayer rankChangeAnimation;

    /// <param name="previousRank">The player's place before the round.</param>
    public void ShowUI(int previousRank)
    {
        SingleModeData season = League.m_data;
        if (season.GetSingleLeagueRankChangeList() is not [{ } player, { } rival]) return;
        Object.Active = true;
        m_myRow.SetUI(player, season.m_currentRoundIndex);
        m_myRow.m_rank.Content = $"{previousRank}";
        m_anotherRow.SetUI(rival, season.m_currentRoundIndex);
        m_anotherRow.m_rank.Content = $"{Math.Max(rival.m_totalRankByPoint - 1, player.m_totalRankByPoint)}";
        season.RefreshPrevRank();
        StartRoutine(Change(player, rival));
    }

    IEnumerator Change(SingleLeaguePlayer player, SingleLeaguePlayer rival)
    {
        yield return Wait.Seconds(CountDelay);
        for (; !m_myRow.IsCounted || !m_anotherRow.IsCounted; m_myRow.CountOne(), m_anotherRow.CountOne()) yield return null;
        rankChangeAnimation.Play("UI_SingleRankChange_UP_IN");
        SoundManager.Instance?.PlayGameSE("SE_Play_result_level_scroll", 1f);
        yield return Wait.Seconds(MoveDelay);
        m_myRow.m_rank.Content = $"{player.m_totalRankByPoint}";
        m_anotherRow.m_rank.Content = $"{rival.m_totalRankByPoint}";
    }
}
