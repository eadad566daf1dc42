using System.Collections;

namespace Plumefrolic;

/// <summary>After a round of the open invitational: the player's new place, beside the rival who was overtaken or is still ahead.</summary>
public sealed class UI_OpenInvitationalRankChange : Component
{
    /// <summary>The number of places above and below the player's that are requested.</summary>
    const int RANK_RANGE_COUNT = 2;

    const float MoveDelay = 0.7f;
    const float ReadingDuration = 2f;

    public UI_OpenInvitationalRankSlot m_MyRow;
    public UI_OpenInvitationalRankSlot m_OtherRow;
    public ClipPlayer m_changeAnimation;

    bool isDue;

    /// <summary>
    /// Whether the current round ends with this display. After a fair's stage, it shows whether the player has lost places meanwhile. It is
    /// skipped if the place isn't known yet, because the fair would seem to have caused it.
    /// </summary>
    public static bool ShouldShowAfterRound => Invitational.IsOpenInvitational() && !Room.IsNearPinGame && Room.SingleGameMode switch
    {
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_OPENINVITATIONAL => true,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI => Invitational.MyRank > 0,
        _ => false,
    };

    public void ShowUI()
    {
        isDue = true;
        int previousRank = Invitational.MyRank;
        CNetwork network = Network;
        if (!network.IsConnectToGameServer()) CloseAndNextStep();
        else network.networkInfoHelper.RequestInfos([eSERVER_GAME_REQ.GAME_REQ_OPENINVITATIONAL_MY_RANK],
            () => RequestNeighbours(previousRank),
            new PacketErrorTrigger(CloseAndNextStep));
    }

    void RequestNeighbours(int previousRank)
    {
        int rank = Invitational.MyRank;
        if (rank <= 0) CloseAndNextStep();
        else Invitational.RequestRanks(Math.Max(rank - RANK_RANGE_COUNT, 0), rank + RANK_RANGE_COUNT, () => Show(previousRank, rank));
    }

    void Show(int previousRank, int rank)
    {
        if (this == null || !isDue) return;
        bool climbed = previousRank == 0 || rank < previousRank;
        IReadOnlyList<OpenInvitationalRankInfo> ranks = Invitational.RankInfoList;
        // if the request failed, the list is outdated
        OpenInvitationalRankInfo? ownEntry = ranks.FirstOrDefault(entry => entry.IsMyPlayer && entry.rank == rank);
        OpenInvitationalRankInfo? otherEntry = climbed ? ranks.FirstOrDefault(entry => entry.rank > rank)
            : ranks.LastOrDefault(entry => entry.rank < rank);
        if (ownEntry is null || otherEntry is null)
        {
            CloseAndNextStep();
            return;
        }
        Object.Active = true;
        m_MyRow.SetUI(ownEntry);
        m_OtherRow.SetUI(otherEntry);
        StartRoutine(AnimateChange(previousRank, ownEntry));
    }

    IEnumerator AnimateChange(int previousRank, OpenInvitationalRankInfo ownEntry)
    {
        m_MyRow.m_rank.Content = previousRank > 0 ? $"{previousRank}" : "-";
        m_changeAnimation.Play(previousRank == 0 || ownEntry.rank < previousRank ? "UI_TourRankChange_UP_IN" : "UI_TourRankChange_DOWN_IN");
        yield return Wait.Seconds(MoveDelay);
        SoundManager.Instance?.PlayGameSE("SE_Play_result_level_scroll", 1f);
        m_MyRow.m_rank.Content = $"{ownEntry.rank}";
        yield return Wait.Seconds(ReadingDuration);
        CloseAndNextStep();
    }

    /// <summary>Continues at once when the player closes the display or skips it.</summary>
    public void CloseAndNextStep()
    {
        if (this == null || !isDue) return;
        isDue = Object.Active = false;
        Object.GetInParents<UIRoundResultSingle>()!.SetUIState(UIRoundResultSingle.UIState.TITLE_CLEAR_FAIL, 0f);
    }
}
