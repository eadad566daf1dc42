/*
 * Fills a popup once, in OnEnter, with the leader's portrait and name, the fair's description and
 * up to three goods, using the same cell type as the fair's entrance. Its shop button closes it
 * before opening the stall.
 */
namespace Plumefrolic;

/// <summary>The team's leader tells at the fair's gate what it is about, and what the stall has.</summary>
public sealed class UI_Narration : UIPopupBase
{
    const int MaxGoods = 3;

    public Image m_Speaker;
    public Q4Text m_Name;
    public Q4Text m_Words;
    public UIRect m_Goods;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        eCHAR_TYPE speaker = Golfers.m_leaderCharacter;
        NewsfeedPictures.ShowSpeaker($"{speaker}_SMILE", m_Speaker);
        m_Name.text = CUtil.GetCharacterName(speaker);
        m_Words.TextKey = Fairs.GetCurrentSkinID()?.desc_key ?? "";
        CCashShopItemData[] goods = [.. Fairs.GetGoods().Take(MaxGoods)];
        // One cell per offer, so the loop below can use the same index for both.
        List<UI_EventModeMainShopCell> cells = UIUtil.ResizeChildren<UI_EventModeMainShopCell>(m_Goods, goods.Length);
        for (int i = 0; i < goods.Length; i++) cells[i].SetUI(goods[i]);
    }

    public void OnClickShop()
    {
        OnClose();
        Windows.ShowEventModeShop();
    }
}
