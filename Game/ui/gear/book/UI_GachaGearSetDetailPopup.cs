namespace Plumefrolic;

/// <summary>The details of a gear set: the stats of each piece, their total, and the bonuses of the set.</summary>
public sealed class UI_GachaGearSetDetailPopup : UIPopupBase
{
    public Q4Text m_setTitleText;

    /// <summary>The first piece is the template.</summary>
    public UIRect m_Pieces;

    /// <summary>Power, control and impact.</summary>
    public Q4Text[] m_statTotal;
    public Q4Text[] m_setAbilityText;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        GearSetItemData m_setInfo = metadata!.Get<GearSetItemData>("setInfo")!;
        IReadOnlyList<ItemData> pieces = metadata.Get<IReadOnlyList<ItemData>>("setData")!;
        m_setTitleText.TextKey = m_setInfo.name;
        List<UI_GachaGearSetDetailSlot> rows = UIUtil.ResizeChildren<UI_GachaGearSetDetailSlot>(m_Pieces, pieces.Count);
        for (int i = 0; i < pieces.Count; i++) rows[i].Init(pieces[i]);
        for (int i = 0; i < m_statTotal.Length; i++)
            m_statTotal[i].text = GearText.Points(pieces.Sum(piece => UI_GachaGearSetDetailSlot.GetStats(piece)[i]));
        for (int i = 0; i < m_setAbilityText.Length; i++)
            m_setAbilityText[i].text = m_setInfo.Tiers[i] is { HasAbilities: true } tier ? tier.GetDescStr() : "";
    }
}
