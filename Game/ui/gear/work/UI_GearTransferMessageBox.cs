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
        ServerItemData targetGear = Inventory.GetHaveItem(metadata.Get("baseServerIndex", 0ul)),
            sourceGear = Inventory.GetHaveItem(metadata.Get("matServerIndex", 0ul));
        m_MatGear.SetData(sourceGear);
        m_BaseGear.SetData(targetGear);
        m_NextGear.SetData(targetGear, sourceGear);
        m_Question.text = GetQuestion(targetGear, sourceGear);
        m_ReturnSkillCard.text = GearText.GetReturnedCardsText([sourceGear]);
    }

    /// <summary>
    /// Explains that the receiving piece takes over the fitting, or its absence, whatever fitting it has itself. No ticket can remove a
    /// fitting from Epic gear.
    /// </summary>
    static string GetQuestion(ServerItemData targetGear, ServerItemData sourceGear) =>
        CTextData.GetTextFormat((sourceGear.fitting_count > 0, targetGear.fitting_count > 0) switch
        {
            (false, false) => "GEAR_TRANSFER_ASK",
            (false, true) => "GEAR_TRANSFER_ASK_UNFITTED",
            (true, false) => "GEAR_TRANSFER_ASK_FITTED",
            (true, true) => "GEAR_TRANSFER_ASK_REFITTED",
        }, GearText.NameAndLevel(sourceGear), CUtil.GetCharacterName((eCHAR_TYPE)sourceGear.fitting_char_slot));
}
