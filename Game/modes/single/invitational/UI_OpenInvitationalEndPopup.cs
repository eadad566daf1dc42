namespace Plumefrolic;

/// <summary>A week of the open invitational is over: the player's place, the best of all, and who has won the special prizes.</summary>
public sealed class UI_OpenInvitationalEndPopup : UIPopupBase
{
    public const int BestTold = 5;

    public Q4Text m_placeText;
    public UIRect m_slotSpecials;

    /// <summary>Who has won the week.</summary>
    public Q4Text m_best;
    public Q4Button m_nextButton;

    List<OpenInvitationalEndSpecialReward> won = [];

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_placeText.text = TellPlace(Invitational.MyRank);
        m_best.text = Invitational.RankInfoList is [{ rank: 1 }, ..]
            ? CTextData.GetTextFormat("INVITATIONAL_BEST", string.Join(", ",
            Invitational.RankInfoList.Take(BestTold).Select(static entry => $"{entry.rank} {entry.teamName}"))) : "";
        won = [.. Invitational.GetSpecialRewardList().Select(static prize => Invitational.GetEndSpecialReward(prize.prizeType))
            .OfType<OpenInvitationalEndSpecialReward>()];
        UI_OpenInvitationalEndSpecialSlot.ShowAll(m_slotSpecials, Invitational.GetEndSpecialReward, UpdateButtonState);
        UpdateButtonState();
    }

    bool HasPrizes => won.Exists(static prize => prize.Waits);

    /// <summary>The player goes on once all prizes are taken.</summary>
    void UpdateButtonState()
    {
        m_nextButton.Interactable = !HasPrizes;
        EnableBackgroundClose = !HasPrizes;
    }

    public override bool TouchBackButtonClose() => !HasPrizes && base.TouchBackButtonClose();

    /// <summary>The player may be called away from them.</summary>
    public override void OnExit()
    {
        if (won.Count > 0) Invitational.TakePrizes();
        base.OnExit();
    }

    /// <param name="place">0 for somebody who has finished no round.</param>
    public static string TellPlace(int place)
    {
        if (place == 0) return CTextData.GetText("INVITATIONAL_OVER_NO_PLACE");
        OpenInvitationalReward? reward = Invitational.GetReward(place, Invitational.MyRankPercent);
        (uint? gold, uint? experience) = (reward?.rankingRewardCount1, reward?.rankingRewardExp);
        return reward is { rankingRewardCount2: > 0 and var gems }
            ? CTextData.GetTextFormat("INVITATIONAL_OVER", place, gold, gems, experience)
            : CTextData.GetTextFormat("INVITATIONAL_OVER_GOLD", place, gold, experience);
    }

    public void OnClickClose() => OnClose();
}
