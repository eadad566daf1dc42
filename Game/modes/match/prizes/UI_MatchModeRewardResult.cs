namespace Plumefrolic;

/// <summary>Shows the gold and gems earned by a grade. They fly from the grade into the purse.</summary>
public sealed class UI_MatchModeRewardResult : UIPopupBase
{
    public Q4Text m_RewardType;
    public Image m_Grade;
    public Q4Text m_GradeName;
    public Q4Text m_Cash;
    public Q4Text m_Gold;

    UI_MoneyAlarm? bar;

    public override void OnEnter(Metadata? metadata)
    {
        if (metadata?.Get<MatchReward>("REWARD_INFO") is { } reward)
        {
            m_GradeName.text = CUtil.GetCharGradeStr(reward.grade);
            (m_Gold.text, m_Cash.text) = ($"{reward.gold:N0}", $"{reward.cash:N0}");
            UI_MatchModeEmblem.ShowTrophy(m_Grade, reward.grade);
            bar = Windows.ShowMoneyBarPopup([Fly(eITEM_TYPE.CASH, reward.cash), Fly(eITEM_TYPE.GOLD, reward.gold)]);
        }
        if (metadata.Get("REWARD_TYPE", eMATCH_REWARD_TYPE.NULL) is var type and (eMATCH_REWARD_TYPE.CUPIN or eMATCH_REWARD_TYPE.SEASON))
            m_RewardType.TextKey = type == eMATCH_REWARD_TYPE.CUPIN ? "MATCHMODE_TEXT_009" : "MATCHMODE_TEXT_010";
        base.OnEnter(metadata);
    }

    /// <summary>The purse already contains the money.</summary>
    MoneyEffectData Fly(eITEM_TYPE money, int count) =>
        new(CConst.ItemTypeToTopbarItem(money), count, m_Grade.Object.Rect,
            originalMoneyValue: CAccountLevelData.Instance.AccountInfo.GetMoneyByType(money, -1) - count);

    public override void OnClose()
    {
        bar?.OnClose();
        base.OnClose();
    }
}
