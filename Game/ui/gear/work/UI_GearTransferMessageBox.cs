namespace Plumefrolic;

/// <summary>Asks before a piece transfers its levels, and shows both pieces and the result.</summary>
public sealed class UI_GearTransferMessageBox : GearConfirmPopup
{
    public UI_GearFace m_MatGear;
    public UI_GearFace m_BaseGear;
    public UI_GearFace m_NextGear;
    public Q4Text m_Question;

    /// <summary>Explains that the card in the used piece is returned.</summary>
    public Q4Text m_ReturnSkillCard;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        ServerItemData taker = Bag.GetHaveItem(metadata.Get("baseServerIndex", 0ul)),
            giver = Bag.GetHaveItem(metadata.Get("matServerIndex", 0ul));
        m_MatGear.SetData(giver);
        m_BaseGear.SetData(taker);
        m_NextGear.SetData(taker, giver);
        m_Question.text = GetQuestion(taker, giver);
        m_ReturnSkillCard.text = GearText.GetKeptCardsText([giver]);
    }

    /// <summary>
    /// Explains that the receiving piece takes over the fitting, or its absence, whatever fitting it has itself. No ticket can remove a
    /// fitting from Epic gear.
    /// </summary>
    static string GetQuestion(ServerItemData taker, ServerItemData giver) =>
        CTextData.GetTextFormat((giver.fitting_count > 0, taker.fitting_count > 0) switch
        {
            (false, false) => "GEAR_TRANSFER_ASK",
            (false, true) => "GEAR_TRANSFER_ASK_UNFITTED",
            (true, false) => "GEAR_TRANSFER_ASK_FITTED",
            (true, true) => "GEAR_TRANSFER_ASK_REFITTED",
        }, GearText.NameAndLevel(giver), CUtil.GetCharacterName((eCHAR_TYPE)giver.fitting_char_slot));
}
