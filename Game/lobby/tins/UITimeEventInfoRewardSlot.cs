namespace Plumefrolic;

/// <summary>A possible reward in a tin, and its amount.</summary>
public sealed class UITimeEventInfoRewardSlot : Component
{
    public Image m_rewardSlotIcon;
    public Q4Text m_rewardText;

    public void Init(CupinRewardCountInfo content)
    {
        UIUtil.ChangeSprite("Icons/", content.reward_icon, m_rewardSlotIcon);
        m_rewardText.text = content.Text;
    }
}
