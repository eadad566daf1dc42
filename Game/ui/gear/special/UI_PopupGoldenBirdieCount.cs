namespace Plumefrolic;

/// <summary>Shows how many pieces of special gear the player has in each slot.</summary>
public sealed class UI_PopupGoldenBirdieCount : UIPopupBase
{
    public UIRect m_Kinds;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        List<IGrouping<ITEM_TYPE, ItemData>> gearByType = [.. Items.GetSpecialGear().GroupBy(static gear => gear.type)];
        List<UI_GoldenBirdieKind> tiles = UIUtil.ResizeChildren<UI_GoldenBirdieKind>(m_Kinds, gearByType.Count);
        for (int i = 0; i < gearByType.Count; i++) tiles[i].Show([.. gearByType[i]]);
    }
}
