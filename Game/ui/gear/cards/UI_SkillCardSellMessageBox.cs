namespace Plumefrolic;

/// <summary>Asks before cards are taken apart, which all yield the same kind of item.</summary>
public sealed class UI_SkillCardSellMessageBox : GearSellConfirmPopup
{
    public UI_RewardItem m_TicketButton;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_TicketButton.SetReward(metadata.Get("itemType", eITEM_TYPE.GOLD), metadata.Get("tableIndex", 0), metadata.Get("count", 0));
    }
}
