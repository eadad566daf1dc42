namespace Plumefrolic;

/// <summary>Shows the gold and gems earned by a grade. They fly from the grade into the purse.</summary>
public sealed class UI_MatchModeRewardResult : UIPopupBase
{
    public Q4Text m_RewardType;
    public Image m_Grade;
    public Q4Text m_GradeName;
    public Q4Text m_Cash;
    public Q4Text m_Gold;

    UI_MoneyAlarm? moneyBar;

    public override void OnEnter(Metadata? metadata)
    {
        if (metadata?.Get<MatchReward>("REWARD_INFO") is { } reward)
        {
            m_GradeName.text = CUtil.GetCharGradeStr(reward.grade);
            (m_Gold.text, m_Cash.text) = ($"{reward.gold:N0}", $"{reward.cash:N0}");
            UI_MatchModeEmblem.ShowTrophy(m_Grade, reward.grade);
            moneyBar = Windows.ShowMoneyBarPopup([CreateMoneyEffect(eITEM_TYPE.CASH, reward.cash),
                CreateMoneyEffect(eITEM_TYPE.GOLD, reward.gold)]);
        }
        if (metadata.Get("REWARD_TYPE", eMATCH_REWARD_TYPE.NULL) is var type and (eMATCH_REWARD_TYPE.CUPIN or eMATCH_REWARD_TYPE.SEASON))
            m_RewardType.TextKey = type == eMATCH_REWARD_TYPE.CUPIN ? "MATCHMODE_TEXT_009" : "MATCHMODE_TEXT_010";
        base.OnEnter(metadata);
    }

    /// <summary>The purse already contains the money.</summary>
    MoneyEffectData CreateMoneyEffect(eITEM_TYPE money, int count) =>
        new(CConst.ItemTypeToTopbarItem(money), count, m_Grade.Object.Rect,
            originalMoneyValue: Account.GetMoneyByType(money, -1) - count);

    public override void OnClose()
    {
        moneyBar?.OnClose();
        base.OnClose();
    }
}
