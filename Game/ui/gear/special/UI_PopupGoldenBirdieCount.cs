namespace Plumefrolic;

/// <summary>Shows how many pieces of special gear the player has in each slot.</summary>
public sealed class UI_PopupGoldenBirdieCount : UIPopupBase
{
    public UIRect m_Kinds;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        List<IGrouping<ITEM_TYPE, ItemData>> kinds = [.. Items.GetSpecialGear().GroupBy(static gear => gear.type)];
        List<UI_GoldenBirdieKind> tiles = UIUtil.ResizeChildren<UI_GoldenBirdieKind>(m_Kinds, kinds.Count);
        for (int i = 0; i < kinds.Count; i++) tiles[i].Show([.. kinds[i]]);
    }
}
