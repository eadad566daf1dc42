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
        ServerItemData card = Inventory.GetHaveItem(metadata.Get("baseServerIndex", 0ul)),
            materialCard = Inventory.GetHaveItem(metadata.Get("matServerIndex", 0ul));
        m_BaseSkillCard.SetData(card);
        m_MatSkillCard.SetData(materialCard);
        m_EnchantRateText.Content = $"{SkillCardRules.GetSuccessChance(card, materialCard):0.#}%";
        m_Question.text = CTextData.GetTextFormat("CARD_ENCHANT_ASK", GearText.NameAndLevel(materialCard), GearText.NameAndLevel(card));
        m_TextWarning.text = SkillCardRules.GetLevelLossWarning(card);
        m_Warning.Active = m_TextWarning.text != "";
    }
}
