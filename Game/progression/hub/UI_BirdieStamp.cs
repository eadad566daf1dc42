namespace Plumefrolic;

/// <summary>Stamp cards, one in each row: each purchase adds a stamp, and a full row pays a prize and opens the next row.</summary>
public sealed class UI_BirdieStamp : Component
{
    public Q4Text m_Period;

    /// <summary>Explains how to earn stamps, while there are any left to earn.</summary>
    public Q4Text m_Hint;

    /// <summary>The first row is the template.</summary>
    public SceneObject m_Steps;

    int id;
    SecondTicker ticker;

    public void Init(int newId)
    {
        id = newId;
        if (EventBoard.GetBirdieStampRule(id) is not { } rule) return;
        ShowTime();
        List<UI_BirdieStampPanel> panels = UIUtil.ResizeChildren<UI_BirdieStampPanel>(m_Steps.Transform, rule.CardCount);
        for (int i = 0; i < rule.CardCount; i++) panels[i].Init(rule, i);
        m_Hint.TextKey = !Enumerable.Range(0, rule.CardCount).All(step => IsFull(rule, step)) ? "BOARD_STAMPS_DESC"
            : EventBoard.GetBirdieStampReward(rule.completeRewardList.ElementAtOrDefault(rule.CardCount - 1))?.completeTitle ?? "";
    }

    protected override void OnFrame()
    {
        if (ticker.HasTicked()) ShowTime();
    }

    void ShowTime()
    {
        TimeSpan timeLeft = EventBoard.GetEventDataByBirdieStampId(id, isInTime: false)?.IsShowRemainTimeSpan() ?? TimeSpan.Zero;
        m_Period.Object.Active = timeLeft < UI_EventManagePopup.MaxCountdown;
        m_Period.text = TimeManager.GetRemainTimeString(timeLeft, eTIME_FORMAT.MODE_COMMON);
    }

    /// <summary>Whether the prize of a full row can be taken.</summary>
    public static bool IsReady(int id) =>
        EventBoard.GetBirdieStampRule(id) is { } rule && rule.RewardStep < rule.CardCount && IsFull(rule, rule.RewardStep);

    public static bool IsFull(BirdieStamRule rule, int step) =>
        EventBoard.GetBirdieStampListByRewardStep(rule, step) is { Count: > 0 } stamps && stamps.TrueForAll(static stamp => stamp.IsBought);
}
