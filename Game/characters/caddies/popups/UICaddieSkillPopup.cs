namespace Plumefrolic;

/// <summary>A caddie's tricks: its own, and up to three that it learns by chance.</summary>
public sealed class UICaddieSkillPopup : UICaddiePopup
{
    public Q4Text m_Title;
    public UIRect m_Slots;
    public Image ticketImageOnInfo;
    public Q4Text m_TicketName;
    public Q4Text ticketHaveCountOnInfo;
    public Q4Text ticketNeedCountOnButton;
    public Q4Button m_ResetButton;

    protected override void SetUI()
    {
        m_Title.text = CTextData.GetTextFormat("CADDIE_TRICKS_OF", CaddieName);
        List<UICaddieSkillPopupSlot> slots = UIUtil.ResizeChildren<UICaddieSkillPopupSlot>(m_Slots, Caddie.GetSkillSlotCount() + 1);
        for (int i = 0; i <= Caddie.GetSkillSlotCount(); i++) slots[i].Init(Caddie, Info, i);
        UIUtil.ShowItemIcon(Caddie.skill_reset_in_type, Caddie.skill_reset_in_ItemID, ticketImageOnInfo);
        m_TicketName.text = CUtil.GetItemName(Caddie.skill_reset_in_type, Caddie.skill_reset_in_ItemID);
        uint ticketCount = Account.GetMoneyByType(Caddie.skill_reset_in_type, Caddie.skill_reset_in_ItemID);
        ticketHaveCountOnInfo.text = $"{ticketCount:N0}";
        ticketNeedCountOnButton.text = $"/ {Caddie.skill_reset_in_ncount}";
        m_ResetButton.Interactable = ticketCount >= Caddie.skill_reset_in_ncount;
    }

    /// <summary>Tricks can only be reset after the caddie has learned one.</summary>
    public void OnClickReset()
    {
        if (Info.skill[0] == 0) Windows.ShowInstancePopupText(CTextData.GetTextFormat("CADDIE_SKILL_ERROR_ACTIVATE", CaddieName));
        else Windows.ShowCaddieSkillResetPopup(Caddie.type);
    }

    public void OnPercentageInfo() => UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetText("CADDIE_TRICKS_ODDS"));

    public void OnClickList() => UIWindowManager.Instance?.ShowCaddieSkillListPopup(Caddie.type);
}
