namespace Plumefrolic;

/// <summary>A special prize: what it is for, who has won it, and what it brings.</summary>
public sealed class UI_OpenInvitationalEndSpecialSlot : Component
{
    const float MetresPerCentimetre = 0.01f;

    public SceneObject m_mine;
    public Q4Text m_titleText;
    public Q4Text m_descText;
    public Q4Text m_teamNameText;
    public Q4Text m_targetRecord;
    public Image m_rewardIcon;
    public Q4Text m_rewardCount;

    /// <summary>Shown if the player has won the prize and hasn't collected it yet.</summary>
    public SceneObject m_normalExistObj;

    OpenInvitationalEndSpecialReward? reward;
    Action receivedCallback;

    /// <summary>Fills a list with all special prizes.</summary>
    /// <param name="getWinner">Returns the winner of a prize; null during the week.</param>
    public static void ShowAll(UIRect list, Func<eOPENINVITATIONAL_SPECIAL_REWARD, OpenInvitationalEndSpecialReward?> getWinner,
        Action receivedCallback)
    {
        List<OpenInvitationalSpecialReward> prizes = Invitational.GetSpecialRewardList();
        List<UI_OpenInvitationalEndSpecialSlot> slots = UIUtil.ResizeChildren<UI_OpenInvitationalEndSpecialSlot>(list, prizes.Count);
        for (int i = 0; i < prizes.Count; i++) slots[i].SetUI(prizes[i], getWinner(prizes[i].prizeType), receivedCallback);
    }

    /// <param name="reward">Null while the week runs.</param>
    /// <param name="onReceived">Called when the player has collected the prize.</param>
    void SetUI(OpenInvitationalSpecialReward prize, OpenInvitationalEndSpecialReward? reward, Action onReceived)
    {
        (this.reward, receivedCallback) = (reward, onReceived);
        m_normalExistObj.Active = reward is { IsUnclaimed: true };
        m_mine.Active = reward is { isMyTeam: true };
        m_titleText.TextKey = prize.prizeTitleText;
        m_descText.TextKey = prize.prizeDescText;
        m_teamNameText.text = reward is null ? "" : reward.teamName == "" ? CTextData.GetText("INVITATIONAL_NO_WINNER")
            : reward.targetCount > 0 ? CTextData.GetTextFormat("TOUR_OPEN_INVI_SPECIAL_OTHER", reward.teamName, reward.targetCount)
            : reward.teamName;
        m_targetRecord.text = reward is null or { record: 0 } ? ""
            : prize.prizeType == eOPENINVITATIONAL_SPECIAL_REWARD.HOLE_IN_ONE ? CTextData.GetTextFormat("INVITATIONAL_ACES", reward.record)
            : DistanceUnits.GetDistanceString(reward.record * MetresPerCentimetre, "0.0");
        UIUtil.ShowItemIcon(prize.rewardType, (int)prize.rewardId, m_rewardIcon);
        m_rewardCount.text = $"{prize.rewardCount:N0}";
    }

    public void OnTouchReceiveReward()
    {
        if (reward is not { IsUnclaimed: true }) return;
        m_normalExistObj.Active = false;
        Windows.ShowRewardPopup(reward.Claim());
        receivedCallback();
    }
}
