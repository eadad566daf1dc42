namespace Plumefrolic;

/// <summary>Cards become one kind of thing, all together.</summary>
public sealed class UI_SkillCardSellMessageBox : GearSellQuestion
{
    public UI_RewardItem m_TicketButton;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_TicketButton.SetReward(metadata.Get("itemType", eITEM_TYPE.GOLD), metadata.Get("tableIndex", 0), metadata.Get("count", 0));
    }
}
