namespace Plumefrolic;

/// <summary>A caddie forgets its tricks and picks up others. Its own one stays.</summary>
public sealed class UICaddieSkillResetPopup : CaddieResetPopup
{
    protected override Price Cost => new(Caddie.skill_reset_in_type, Caddie.skill_reset_in_ItemID, Caddie.skill_reset_in_ncount);

    protected override string Title => CTextData.GetText("CADDIE_SKILL_RESET");

    protected override string LossText => CTextData.GetTextFormat("CADDIE_SKILL_RESET_LOSS", string.Join(", ",
        Info.skill.Select(Items.GetAbilityData).OfType<AbilityData>().Select(static trick => trick.GetNameStr())));

    protected override SentRequest SendReset() => Network.GAME_REQ_CADDIE_SKILL_RESET(Caddie.type);
}
