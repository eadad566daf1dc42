namespace Plumefrolic;

/// <summary>A caddie forgets its tricks and picks up others. Its own one stays.</summary>
public sealed class UICaddieSkillResetPopup : CaddieResetPopup
{
    public UIRect m_Slots;

    protected override Price Cost => new(Caddie.skill_reset_in_type, Caddie.skill_reset_in_ItemID, Caddie.skill_reset_in_ncount);

    protected override string Title => CTextData.GetText("CADDIE_SKILL_RESET");

    protected override void ShowLoss()
    {
        List<AbilityData> tricks = [.. Info.skill.Select(Items.GetAbilityData).OfType<AbilityData>()];
        List<UICaddieSkillResetPopupSlot> slots = UIUtil.ResizeChildren<UICaddieSkillResetPopupSlot>(m_Slots, tricks.Count);
        for (int i = 0; i < tricks.Count; i++) slots[i].Show(tricks[i]);
    }

    protected override SentRequest SendReset() => Network.GAME_REQ_CADDIE_SKILL_RESET(Caddie.type);
}
