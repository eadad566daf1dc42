namespace Plumefrolic;

/// <summary>The special prizes of the open invitational. When a week is over, they have winners, and the player hears his place.</summary>
public sealed class UI_OpenInvitationalEndPopup : UIPopupBase
{
    public const int BestTold = 5;

    public Q4Text m_placeText;
    public SceneObject m_slotSpecials;

    /// <summary>What the places bring, in each group.</summary>
    public SceneObject m_Groups;

    /// <summary>Who has won the week.</summary>
    public Q4Text m_best;
    public Q4Button m_nextButton;

    List<OpenInvitationalEndSpecialReward> won = [];

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        bool isOver = Invitational.IsOver;
        OnClickTab(0);
        m_best.text = isOver && Invitational.RankInfoList is [{ rank: 1 }, ..]
            ? CTextData.GetTextFormat("INVITATIONAL_BEST", string.Join(", ",
            Invitational.RankInfoList.Take(BestTold).Select(static entry => $"{entry.rank} {entry.teamName}"))) : "";
        OpenInvitationalRule[] groups = [.. Invitational.Groups];
        List<UI_OpenInvitationalRewardRankSlot> rows =
            UIUtil.ResizeChildren<UI_OpenInvitationalRewardRankSlot>(m_Groups.Transform, groups.Length);
        for (int i = 0; i < groups.Length; i++) rows[i].SetUI(groups[i]);
        List<OpenInvitationalSpecialReward> prizes = Invitational.GetSpecialRewardList();
        List<UI_OpenInvitationalEndSpecialSlot> slots =
            UIUtil.ResizeChildren<UI_OpenInvitationalEndSpecialSlot>(m_slotSpecials.Transform, prizes.Count);
        won = !isOver ? []
            : [.. prizes.Select(
                static prize => Invitational.GetEndSpecialReward(prize.prizeType)).OfType<OpenInvitationalEndSpecialReward>()];
        for (int i = 0; i < prizes.Count; i++)
            slots[i].SetUI(prizes[i], isOver ? Invitational.GetEndSpecialReward(prizes[i].prizeType) : null, UpdateButtonState);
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

    /// <summary>At the week's end the player's place stands above both.</summary>
    public void OnClickTab(int tab) => m_placeText.text = Invitational.IsOver ? TellPlace(Invitational.MyRank)
        : CTextData.GetText(tab == 0 ? "INVITATIONAL_SPECIAL_HELP" : "INVITATIONAL_PLACES_HELP");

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
