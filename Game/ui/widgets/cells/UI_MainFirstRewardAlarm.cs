namespace Plumefrolic;

/// <summary>What the day's first win pays more while an event runs.</summary>
/// <param name="IsEvent">Marks it as the event's.</param>
public sealed record FirstWinBonus(eITEM_TYPE Type, int Value, bool IsEvent);

/// <summary>The flag on a button or a result that tells of the reward for the day's first win.</summary>
public sealed class UI_MainFirstRewardAlarm : Component
{
    public Q4Text firstRewardAlarmDesc;

    /// <summary>What an event adds.</summary>
    public SceneObject m_EventRewardObj;
    public Image m_ImgEventRewardIcon;
    public Q4Text m_TextEventRewardValue;
    public SceneObject m_eventRewardTag;

    public void ShowAlarmMatch(FirstWinBonus? bonus = null) => Show(bonus, static () => CTextData.GetText("MISSION_NOTICE_TEXT_1"));

    public void ShowAlarmSwitchMatch(FirstWinBonus? bonus = null) => Show(bonus, static () => CTextData.GetText("MISSION_NOTICE_TEXT_3"));

    public void ShowAlarmCompetitionAsTimeReset(FirstWinBonus? bonus = null) => Show(bonus, static () => CTextData.GetText("MISSION_NOTICE_TEXT_2"));

    /// <summary>The reward is won, and waits to be taken.</summary>
    public void ShowAlarmMatchReadyReward() => Show(null, static () => CTextData.GetText("MISSION_REWARD_TEXT_1"));

    public void ShowAlarmShop(int percentOff) => Show(null, () => CTextData.GetTextFormat("FIRSTCLEAR_REWARD_03", percentOff));

    public void ShowAlarmIngameResultMatch() => Show(null, static () => CTextData.GetText("FIRSTCLEAR_REWARD_04"));

    public void ShowAlarmIngameResultSingle() => Show(null, static () => CTextData.GetText("FIRSTCLEAR_REWARD_05"));

    /// <param name="words">Asked again when the language changes.</param>
    void Show(FirstWinBonus? bonus, Func<string> words)
    {
        Object.Active = true;
        firstRewardAlarmDesc.UpdateTextCallback = words;
        m_EventRewardObj.Active = bonus is { Value: > 0 };
        if (bonus is null) return;
        m_eventRewardTag.Active = bonus.IsEvent;
        UIUtil.ShowItemIcon(bonus.Type, 0, m_ImgEventRewardIcon);
        m_TextEventRewardValue.text = $"+{bonus.Value}";
    }
}
