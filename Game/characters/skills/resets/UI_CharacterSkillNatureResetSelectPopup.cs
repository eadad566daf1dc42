namespace Plumefrolic;

/// <summary>Three ways to give nature points back: all of them, those of one skill, or all but those.</summary>
public sealed class UI_CharacterSkillNatureResetSelectPopup : UIPopupBase
{
    public UI_CharacterSkillNatureResetSelectSlot[] slots;
    public Q4Text m_Tickets;
    public Q4Button applyButton;

    eCHAR_TYPE golfer;
    UI_CharacterSkillNatureResetSelectSlot? selectedSlot;

    /// <param name="metadata">Contains the golfer as "characterIndex".</param>
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        golfer = metadata.Get("characterIndex", Golfers.m_leaderCharacter);
        foreach (UI_CharacterSkillNatureResetSelectSlot slot in slots) slot.Init(golfer, Select);
        Select(null);
    }

    void Select(UI_CharacterSkillNatureResetSelectSlot? slot)
    {
        selectedSlot = slot;
        foreach (UI_CharacterSkillNatureResetSelectSlot other in slots) other.IsSelected = other == slot;
        int ticketCount = Inventory.GetHaveTicketCount((slot ?? slots[0]).Price?.costID ?? 0);
        m_Tickets.text = CTextData.GetTextFormat("GOLFER_TICKETS", ticketCount);
        applyButton.Interactable = slot is { Price: { } price, MaxReturnedPoints: > 0 } && ticketCount >= price.costCount;
    }

    public void OnClickUse()
    {
        if (selectedSlot?.Price is not { } price) return;
        if (price.skillResetSubType == eSKILL_RESET_TYPE_SUB.RESET)
        {
            Network.GAME_REQ_CHAR_SKILL_RESET(golfer, price.skillResetType, price.skillResetSubType, 0, 0)
                .AwaitWithButtonDisabled(applyButton, ClosePopup, () => Select(selectedSlot));
            return;
        }
        OnClose();
        UIWindowManager.Instance?.ShowCharacterSkillNatureResetChoicePopup(golfer, price);
    }

    void ClosePopup()
    {
        UIWindowManager.Instance?.GetPopup<UI_CharacterSkill>()?.ShowCharacterSkill(golfer);
        UIWindowManager.Instance?.ShowInstancePopup("GOLFER_FORGOTTEN");
        OnClose();
    }
}
