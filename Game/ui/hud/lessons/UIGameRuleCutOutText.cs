namespace Plumefrolic;

/// <summary>Shows after the hole whether the score was good enough to continue.</summary>
public sealed class UIGameRuleCutOutText : UIGameRuleBase
{
    public Q4Text m_Text;

    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            base.IsActive = value;
            if (value) SetUI();
        }
    }

    public override void OnInitFinish(byte holeIndex) => IsActive = false;

    public void SetUI()
    {
        if (Room.CurGameRule is not GameRuleHoleCut rule || CPlayerManager.MyPlayerInstance() is not { } golfer) return;
        m_Text.text = CTextData.GetTextFormat(rule.IsCheckScore(golfer.GetCurHoleScore()) ? "LEARNING_MODE_021" : "LEARNING_MODE_022",
            CUtil.GetScoreName(rule.CheckScore));
    }
}
