/*
 * Shows the emoticon that the page has chosen, with its source and the button to equip it. The
 * popup keeps no state of its own apart from the page: its buttons switch the page's slot choice
 * on or off, and the page then calls SetSelectIcon again with the new state.
 */
namespace Plumefrolic;

/// <summary>The details of the chosen emoticon. If the player has it and it isn't in a slot yet, it can be put into one.</summary>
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

    UI_EmoticonMode curPanel;

    public void SetSelectIcon(UI_EmoticonMode panel, EmoticonData emoticon, bool isInSlot)
    {
        curPanel = panel;
        bool isPicture = emoticon.type == eEMOTICON_TYPE.IMAGE;
        changeEmoticonObj.Object.Active = isPicture;
        m_Bubble.Active = !isPicture;
        if (isPicture) EmoticonMotion.Show(emoticon, changeEmoticonObj);
        else
        {
            changeTextObj.TextKey = emoticon.text;
            UIUtil.ShowGolferIcon(emoticon.charType, m_Speaker);
        }
        // A picture is named by its chat text. A phrase is already shown in the bubble, so its
        // title names the golfer instead.
        itemName.text = isPicture ? CTextData.GetText(emoticon.chatText)
            : CTextData.GetTextFormat("EMOTICON_SAYS_IT", CUtil.GetCharacterName(emoticon.charType));
        m_Source.TextKey = emoticon.desc;
        // Hidden during the slot choice, when m_Waiting takes its place.
        btnEquip.Active = !isInSlot && !panel.IsChoosingSlot && Emoticons.HasPlayerEmoticon(emoticon.mId);
        m_Waiting.Active = panel.IsChoosingSlot;
    }

    public void EquipItem() => curPanel.SetChoosingSlot(isChoosingSlot: true);

    public void StopWaiting() => curPanel.SetChoosingSlot(isChoosingSlot: false);
}
