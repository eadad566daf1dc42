/*
 * Shows the card whose id came in the metadata, then the release price from the rule for its rank
 * and level, and sets the button by whether that is affordable.
 */
namespace Plumefrolic;

/// <summary>Asks before a card is taken out of its gear, which costs money.</summary>
public sealed class UI_SkillCardReleaseMessageBox : GearConfirmPopup
{
    public UI_GearFace m_Card;
    public Q4Text m_Question;
    public Image m_ImageReleaseMoney;
    public Q4Text m_TextRelaseMoney;
    public Q4Text m_TextHaveMoney;
    public Q4Button m_BtnRelease;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        ServerItemData card = Inventory.GetHaveItem(metadata.Get("serverIndex", 0ul));
        m_Card.SetData(card);
        m_Question.text = CTextData.GetTextFormat("CARD_TAKE_OUT_ASK", GearText.Name(card));
        // Without a rule there is no price to show, and the button keeps its state.
        if (SkillCardRules.GetRule(card) is not { } rule) return;
        var price = new Price(rule.releaseType, 0, rule.releaseCost);
        price.Show(m_ImageReleaseMoney, m_TextRelaseMoney, m_TextHaveMoney);
        m_BtnRelease.Interactable = price.IsAffordable;
    }
}
