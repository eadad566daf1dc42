namespace Plumefrolic;

/// <summary>A grade, its tin and the tin's content.</summary>
public sealed class UITimeEventInfoReward : InfinityCell<RewardTimeEvent>
{
    public Image m_gradeEmblem;
    public Q4Text m_gradePoint;
    public SceneObject m_myGradeReward;
    public Q4Text m_gradeNameText;
    public Image m_boxIcon;
    public UIRect m_rewardSlotParent;

    /// <summary>Whether the tin is for the player's grade. Players above master get the master's tin.</summary>
    public static bool IsOwn(RewardTimeEvent tin) =>
        Matches.mMatchInfo is { } matchInfo && tin.grade == (eMATCH_GRADE)Math.Min((byte)matchInfo.grade, (byte)eMATCH_GRADE.MASTER);

    protected override void Show(RewardTimeEvent tin)
    {
        UI_MatchModeEmblem.Show(m_gradeEmblem, tin.grade);
        m_gradeNameText.text = CUtil.GetCharGradeStr(tin.grade);
        m_gradePoint.text = CTextData.GetTextFormat("MATCH_POINTS", Matches.GetMatchGradeRule(tin.grade).minLP);
        m_myGradeReward.Active = IsOwn(tin);
        UIUtil.ChangeSprite("Icons/", tin.reward_image, m_boxIcon);
        List<CupinRewardCountInfo> contents = [.. tin.Contents];
        List<UITimeEventInfoRewardSlot> slots = UIUtil.ResizeChildren<UITimeEventInfoRewardSlot>(m_rewardSlotParent, contents.Count);
        for (int i = 0; i < contents.Count; i++) slots[i].Init(contents[i]);
    }
}
