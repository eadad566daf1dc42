namespace Plumefrolic;

/// <summary>A set whose pieces can be the result of combining clothes, with its golfer.</summary>
public sealed class UI_CostumeCombineSetSlot : InfinityCell<CostumeCombinePopupTable>
{
    public Image itemCharacterImage;
    public Q4Text m_TextItemName;
    public UI_RewardItem[] m_Costume;

    protected override void Show(CostumeCombinePopupTable row)
    {
        UIUtil.ChangeSprite("Icons/", row.char_icon_name, itemCharacterImage);
        m_TextItemName.TextKey = row.set_name;
        int[] pieces = [row.clothes_id, row.hair_id, row.face_id, row.bag_id];
        for (int i = 0; i < pieces.Length; i++)
        {
            m_Costume[i].Object.Active = pieces[i] > 0;
            if (pieces[i] > 0) m_Costume[i].SetReward(eITEM_TYPE.COSTUME, pieces[i], 1);
        }
    }
}
