namespace Plumefrolic;

/// <summary>Shows what gear falls into, before it is taken apart.</summary>
public sealed class UI_GearSellConfirm : GearQuestion
{
    public Q4Text m_Message;
    public UIRect m_Gains;

    /// <summary>There is gear of a high rank among it.</summary>
    public SceneObject m_Warning;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_Message.text = metadata.Get("message", "");
        m_Warning.Active = metadata.Get("IS_WARNING", false);
        UI_RewardItem.ShowAll(m_Gains,
            UI_GearSell.Together((metadata?.Get<IReadOnlyList<GearDestroyData>>("DESTROY_LIST") ?? []).SelectMany(static row => row.Remains)));
    }
}
