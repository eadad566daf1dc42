namespace Plumefrolic;

/// <summary>All about the chosen picture or phrase, and what can be done with it: put it in play, take it out, or buy it.</summary>
public sealed class UI_EmoticonInfoPopup : Component
{
    public Image changeEmoticonObj;
    public SceneObject m_Bubble;
    public Q4Text changeTextObj;
    public Image m_Speaker;
    public Q4Text itemName;
    public Q4Text m_Source;
    public SceneObject btnEquip;
    public SceneObject m_Waiting;
    public SceneObject btnRelease;
    public SceneObject m_Buy;
    public Q4Text m_Price;

    UI_EmoticonMode curPanel;
    EmoticonOpenData? slot;
    CCashShopItemData? offer;

    /// <param name="held">Where it lies; null if it isn't in play.</param>
    public void SetSelectIcon(UI_EmoticonMode panel, EmoticonData emoticon, EmoticonOpenData? held)
    {
        (curPanel, slot, offer) = (panel, held, CCashShop.Instance.GetShopItemFromRewardTableId(emoticon.mId));
        bool isPicture = emoticon.type == eEMOTICON_TYPE.IMAGE, isOwned = Emoticons.HasPlayerEmoticon(emoticon.mId);
        changeEmoticonObj.Object.Active = isPicture;
        m_Bubble.Active = !isPicture;
        if (isPicture) EmoticonMotion.Show(emoticon, changeEmoticonObj);
        else
        {
            changeTextObj.TextKey = emoticon.text;
            UIUtil.ShowGolferIcon(emoticon.charType, m_Speaker);
        }
        itemName.text = isPicture ? CTextData.GetText(emoticon.chatText) : CTextData.GetTextFormat("EMOTICON_SAYS_IT", CUtil.GetCharacterName(emoticon.charType));
        m_Source.TextKey = emoticon.desc;
        btnEquip.Active = isOwned && held is null && !panel.IsWaiting;
        m_Waiting.Active = panel.IsWaiting;
        btnRelease.Active = isOwned && held is not null;
        m_Buy.Active = !isOwned && offer is not null;
        m_Price.text = CUtil.GetMoneyCommaString((long)(offer?.m_itemCost ?? 0f));
    }

    public void EquipItem() => curPanel.Wait(isWaiting: true);

    public void StopWaiting() => curPanel.Wait(isWaiting: false);

    public void ReleaseItem() => curPanel.Equip(slot!, 0);

    public void BuyItem() => UIWindowManager.Instance?.AskToBuy(offer!);
}
