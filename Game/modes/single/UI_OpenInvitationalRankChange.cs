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
    public static bool FollowsRound => Invitational.IsOpenInvitational() && !Room.IsNearPinGame && Room.SingleGameMode switch
    {
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_OPENINVITATIONAL => true,
        eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI => Invitational.MyRank > 0,
        _ => false,
    };

    public void ShowUI()
    {
        isDue = true;
        int before = Invitational.MyRank;
        CNetwork network = Network;
        if (!network.IsConnectToGameServer()) CloseAndNextStep();
        else network.networkInfoHelper.RequestInfos([eSERVER_GAME_REQ.GAME_REQ_OPENINVITATIONAL_MY_RANK], () => RequestNeighbours(before),
            new PacketErrorTrigger(CloseAndNextStep));
    }

    void RequestNeighbours(int before)
    {
        int rank = Invitational.MyRank;
        if (rank <= 0) CloseAndNextStep();
        else Invitational.RequestRanks(Math.Max(rank - RANK_RANGE_COUNT, 0), rank + RANK_RANGE_COUNT, () => Show(before, rank));
    }

    void Show(int before, int rank)
    {
        if (this == null || !isDue) return;
        bool climbed = before == 0 || rank < before;
        IReadOnlyList<OpenInvitationalRankInfo> ranks = Invitational.RankInfoList;
        // if the request failed, the list is outdated
        OpenInvitationalRankInfo? own = ranks.FirstOrDefault(entry => entry.IsMyPlayer && entry.rank == rank);
        OpenInvitationalRankInfo? other = climbed ? ranks.FirstOrDefault(entry => entry.rank > rank)
            : ranks.LastOrDefault(entry => entry.rank < rank);
        if (own is null || other is null)
        {
            CloseAndNextStep();
            return;
        }
        Object.Active = true;
        m_MyRow.SetUI(own);
        m_OtherRow.SetUI(other);
        StartRoutine(Change(before, own));
    }

    IEnumerator Change(int before, OpenInvitationalRankInfo own)
    {
        m_MyRow.m_rank.Content = before > 0 ? $"{before}" : "-";
        m_changeAnimation.Play(before == 0 || own.rank < before ? "UI_TourRankChange_UP_IN" : "UI_TourRankChange_DOWN_IN");
        yield return Wait.Seconds(MoveDelay);
        SoundManager.Instance?.PlayGameSE("SE_Play_result_level_scroll", 1f);
        m_MyRow.m_rank.Content = $"{own.rank}";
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
