namespace Plumefrolic;

/// <summary>Asks before a card is used up to improve another one: both may have the same name.</summary>
public sealed class UI_SkillCardEnchantMessageBox : GearConfirmPopup
{
    public UI_GearFace m_BaseSkillCard;
    public UI_GearFace m_MatSkillCard;
    public Lettering m_EnchantRateText;
    public Q4Text m_Question;

    /// <summary>Warns that a failure may cost a level.</summary>
    public SceneObject m_Warning;
    public Q4Text m_TextWarning;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        ServerItemData card = Bag.GetHaveItem(metadata.Get("baseServerIndex", 0ul)),
            other = Bag.GetHaveItem(metadata.Get("matServerIndex", 0ul));
        m_BaseSkillCard.SetData(card);
        m_MatSkillCard.SetData(other);
        m_EnchantRateText.Content = $"{SkillCardRules.ChanceOf(card, other):0.#}%";
        m_Question.text = CTextData.GetTextFormat("CARD_ENCHANT_ASK", GearText.NameAndLevel(other), GearText.NameAndLevel(card));
        m_TextWarning.text = SkillCardRules.WarningOf(card);
        m_Warning.Active = m_TextWarning.text != "";
    }
}
