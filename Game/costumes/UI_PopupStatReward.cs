namespace Plumefrolic;

/// <summary>Clothes that the player has more than once. The Tailor makes something new of three.</summary>
public sealed class UI_PopupStatReward : UIPopupBase
{
    public UIRect m_Spares;
    public UI_StatAnimation m_Gauge;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        IReadOnlyList<ITEM_INFO> spares = metadata?.Get<IReadOnlyList<ITEM_INFO>>("STATCARD_REWARD_LIST") ?? [];
        UI_RewardItem.ShowAll(m_Spares, spares);
        m_Gauge.Object.Active = spares.Count > 0;
        if (spares.Count > 0)
            m_Gauge.SetData(Items.GetItem(spares[0].itemId).path, Inventory.SpareCostumeCount, spares.Count,
                SIZE_DEFINE.MAX_COSTUME_COMBINE);
    }
}
