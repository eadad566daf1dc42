using System.Collections;

namespace Plumefrolic;

/// <summary>
/// After a tour round that moved the player's place: the player and the rival in question change places before everybody's eyes.
/// </summary>
public sealed class UICompetitionRankChange : Component
{
    const float BeforeMove = 0.7f;

    public UICompetitionRankSlot m_myRow;
    public UICompetitionRankSlot m_anotherRow;
    public ClipPlayer rankChangeAnimation;

    /// <summary>The player goes on, maybe before there is anything to see.</summary>
    public bool IsLeft { get; private set; }

    /// <param name="before">The player's place before the round; null for none.</param>
    public IEnumerator ShowUI(int? before)
    {
        CCompetitionManager tour = Tour;
        if (tour.GetCompetitionMyRankInfo() is not { } own || tour.GetPassedRival(own, before) is not { } rival) yield break;
        bool climbs = own.rank < (before ?? int.MaxValue) && own.rank <= rival.rank;
        Object.Active = true;
        m_myRow.SetUI(own);
        m_myRow.m_rank.Content = before is { } rank ? $"{rank}" : "-";
        m_anotherRow.SetUI(rival);
        m_myRow.m_ReplayObject.Active = m_anotherRow.m_ReplayObject.Active = false; // nobody leaves before the pay
        rankChangeAnimation.Play(climbs ? "UI_TourRankChange_UP_IN" : "UI_TourRankChange_DOWN_IN");
        yield return Wait.Seconds(BeforeMove);
        SoundManager.Instance?.PlayGameSE("SE_Play_result_level_scroll", 1f);
        m_myRow.m_rank.Content = $"{own.rank}";
        yield return Wait.Until(() => IsLeft);
        Object.Active = false;
    }

    public void CloseAndNextStep() => IsLeft = true;
}
