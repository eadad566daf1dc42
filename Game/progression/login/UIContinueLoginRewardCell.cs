/*
 * Draws one day of the prize list from its row of data and the login streak's state, including the
 * marks for today, a taken prize and the end of a week.
 */
namespace Plumefrolic;

/// <summary>A day with a golfer, and its prize.</summary>
public sealed class UIContinueLoginRewardCell : InfinityCell<ContinueLoginEventRewardData>
{
    public Q4Text dayText;
    public UI_RewardItem m_Prize;
    public SceneObject m_Received;
    public SceneObject m_Today;
    public SceneObject m_Special;

    protected override void Show(ContinueLoginEventRewardData day)
    {
        ContinueLoginEventManager loginStreak = ContinueLoginEventManager.Instance;
        // After a missed day CurrentDay runs ahead: with day 4 taken three days ago it is 7, and
        // without the last test day 7 would be marked as today.
        bool isToday = loginStreak.CurrentReceivedCharacter == day.charType && loginStreak.CurrentDay == day.days
            && !loginStreak.CheckCutContinue();
        m_Prize.SetReward(day.rewardType, day.rewardID, day.rewerdAmount);
        dayText.text = isToday ? CTextData.GetText("LOGIN_TRACK_TODAY") : CTextData.GetTextFormat("4DAY", day.days);
        m_Received.Active = loginStreak.IsReceived(day);
        (m_Today.Active, m_Special.Active) = (isToday, UIContinueLoginEventRewardPopup.IsSpecial(day));
    }
}
