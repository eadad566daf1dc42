using System.Collections;

namespace Plumefrolic;

/// <summary>
/// Shown if the player's rank has changed after a round of a tour: the player and a neighbour, who switch places if one has overtaken the
/// other.
/// </summary>
public sealed class UICompetitionRankChange : Component
{
    const float MoveDelay = 0.7f;

    public UICompetitionRankSlot m_myRow;
    public UICompetitionRankSlot m_anotherRow;
    public ClipPlayer rankChangeAnimation;

    /// <summary>Whether the player has continued, which is possible before anything is shown.</summary>
    public bool HasContinued { get; private set; }

    /// <param name="previousRank">The player's place before the round; null for none.</param>
    public IEnumerator ShowUI(int? previousRank)
    {
        CCompetitionManager tour = Tour;
        if (tour.GetCompetitionMyRankInfo() is not { } ownInfo || tour.GetNeighbour(ownInfo, previousRank) is not { } neighbour)
            yield break;
        bool isAhead = ownInfo.rank <= neighbour.rank, hasClimbed = ownInfo.rank < (previousRank ?? int.MaxValue);
        Object.Active = true;
        m_myRow.SetUI(ownInfo);
        m_myRow.m_rank.Content = previousRank is { } rank ? $"{rank}" : "-";
        m_anotherRow.SetUI(neighbour);
        m_myRow.m_ReplayObject.Active = m_anotherRow.m_ReplayObject.Active = false; // the player can't leave before being paid
        ClipState clip = rankChangeAnimation[isAhead ? "UI_TourRankChange_UP_IN" : "UI_TourRankChange_DOWN_IN"]!;
        clip.Time = isAhead == hasClimbed ? 0f : clip.Length; // the rows don't move if neither has overtaken the other
        rankChangeAnimation.Play(clip);
        yield return Wait.Seconds(MoveDelay);
        SoundManager.Instance?.PlayGameSE("SE_Play_result_level_scroll", 1f);
        m_myRow.m_rank.Content = $"{ownInfo.rank}";
        yield return Wait.Until(() => HasContinued);
        Object.Active = false;
    }

    public void CloseAndNextStep() => HasContinued = true;
}
