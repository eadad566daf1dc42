/*
 * Draws one slot and passes clicks to the page, which decides what they do. Init derives
 * everything visible from the slot's data and the page's state, and the page calls it each time it
 * draws itself. A slot is either open, ready to be opened for free, or locked.
 */
namespace Plumefrolic;

/// <summary>A slot: full, empty, waiting for a click, ready to be opened, or locked.</summary>
public sealed class UI_EmoticonSlotBtn : Component
{
    public SceneObject m_Open;
    public SceneObject selectIcon;
    public SceneObject notEquipIcon;
    public Image changeEmoticonObj;
    public Q4Text changeTextObj;
    public SceneObject readyOpenObj;
    public SceneObject lockIcon;
    public Q4Text unlockByCharLvText;
    public Image m_Money;
    public Q4Text unlockByCashText;

    UI_EmoticonMode curPanel;
    EmoticonOpenData curData;

    public void Init(UI_EmoticonMode panel, EmoticonOpenData openData)
    {
        (curPanel, curData, Object.Name) = (panel, openData, $"Slot{openData.mId}");
        // Null for a closed slot, so its default emoticon stays hidden, and also for an id that
        // isn't in the table, which makes an open slot look empty.
        EmoticonData? slotEmoticon = openData.openSeverCertificate ? Emoticons.GetEmoticon(openData.mEmoticonId) : null;
        // With an open level of 5, a golfer at level 4 leaves the slot locked and level 5 makes it
        // ready. Without the golfer there is no level to compare, so it stays locked.
        bool isReady = EmoticonManager.CanOpenForFree(openData);
        m_Open.Active = openData.openSeverCertificate;
        selectIcon.Active = openData.openSeverCertificate && panel.IsChoosingSlot;
        notEquipIcon.Active = openData.openSeverCertificate && slotEmoticon is null;
        changeEmoticonObj.Object.Active = slotEmoticon?.type == eEMOTICON_TYPE.IMAGE;
        if (slotEmoticon?.type == eEMOTICON_TYPE.IMAGE) UIUtil.ShowPicture(slotEmoticon.Picture, changeEmoticonObj);
        changeTextObj.text = CTextData.GetText(slotEmoticon?.text);
        readyOpenObj.Active = isReady;
        lockIcon.Active = !openData.openSeverCertificate && !isReady;
        unlockByCharLvText.text = CTextData.GetTextFormat("GOLFER_LEVEL", openData.openLevel);
        UIUtil.ShowItemIcon(openData.sellType, 0, m_Money);
        unlockByCashText.text = CUtil.GetMoneyCommaString(openData.openPrice);
    }

    public void OnClickSlot() => curPanel.OnSlot(curData);
}
