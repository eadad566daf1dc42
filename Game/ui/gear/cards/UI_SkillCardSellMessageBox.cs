namespace Plumefrolic;

/// <summary>Shows what cards become, before they are taken apart.</summary>
public sealed class UI_SkillCardSellMessageBox : GearQuestion
{
    public Q4Text m_Message;
    public UI_RewardItem m_TicketButton;

    /// <summary>There are cards of a high rank among them.</summary>
    public SceneObject m_Warning;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_Message.text = metadata.Get("message", "");
        m_Warning.Active = metadata.Get("IS_WARNING", false);
        m_TicketButton.SetReward(metadata.Get("itemType", eITEM_TYPE.GOLD), metadata.Get("tableIndex", 0), metadata.Get("count", 0));
    }
}
