namespace Plumefrolic;

/// <summary>Three ways to give nature points back: all of them, those of one skill, or all but those.</summary>
public sealed class UI_CharacterSkillNatureResetSelectPopup : UIPopupBase
{
    public UI_CharacterSkillNatureResetSelectSlot[] slots;
    public Q4Text m_Tickets;
    public Q4Button applyButton;

    eCHAR_TYPE golfer;
    UI_CharacterSkillNatureResetSelectSlot? selected;

    /// <param name="metadata">Tells the golfer by "characterIndex".</param>
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        golfer = metadata.Get("characterIndex", Golfers.m_leaderCharacter);
        foreach (UI_CharacterSkillNatureResetSelectSlot slot in slots) slot.Init(golfer, Select);
        Select(slots[0]);
    }

    void Select(UI_CharacterSkillNatureResetSelectSlot slot)
    {
        selected = slot;
        foreach (UI_CharacterSkillNatureResetSelectSlot other in slots) other.IsSelected = other == slot;
        int owned = Bag.GetHaveTicketCount(slot.Price?.costID ?? 0);
        m_Tickets.text = CTextData.GetTextFormat("GOLFER_TICKETS", owned);
        applyButton.Interactable = slot.Price is { } price && owned >= price.costCount && slot.Returned > 0;
    }

    public void OnClickUse()
    {
        if (selected?.Price is not { } price) return;
        OnClose();
        if (price.skillResetSubType != eSKILL_RESET_TYPE_SUB.RESET)
            UIWindowManager.Instance?.ShowCharacterSkillNatureResetChoicePopup(golfer, price);
        else UIWindowManager.Instance?.ShowCharacterSkillResetConfirmPopup(golfer, price,
            Golfers.GetUsedPoints(golfer, eCHAR_POINT.NATURE));
    }
}
