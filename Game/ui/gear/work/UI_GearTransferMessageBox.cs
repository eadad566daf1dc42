namespace Plumefrolic;

/// <summary>Asks before a piece hands its levels on: it, the one that takes them over, and what becomes of that.</summary>
public sealed class UI_GearTransferMessageBox : GearQuestion
{
    public UI_GearFace m_MatGear;
    public UI_GearFace m_BaseGear;
    public UI_GearFace m_NextGear;
    public Q4Text m_Question;

    /// <summary>The card of the piece that is used up comes back.</summary>
    public Q4Text m_ReturnSkillCard;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        ServerItemData taker = Bag.GetHaveItem(metadata.Get("baseServerIndex", 0ul)),
            giver = Bag.GetHaveItem(metadata.Get("matServerIndex", 0ul));
        m_MatGear.SetData(giver);
        m_BaseGear.SetData(taker);
        m_NextGear.SetData(taker, giver);
        m_Question.text = QuestionAbout(taker, giver);
        m_ReturnSkillCard.text = GearWords.CardsReturn([giver]);
    }

    /// <summary>
    /// The taker has the giver's fitting then, or none, however well it was fitted itself. No ticket frees Epic gear of one.
    /// </summary>
    static string QuestionAbout(ServerItemData taker, ServerItemData giver) =>
        CTextData.GetTextFormat((giver.fitting_count > 0, taker.fitting_count > 0) switch
        {
            (false, false) => "GEAR_TRANSFER_ASK",
            (false, true) => "GEAR_TRANSFER_ASK_UNFITTED",
            (true, false) => "GEAR_TRANSFER_ASK_FITTED",
            (true, true) => "GEAR_TRANSFER_ASK_REFITTED",
        }, GearWords.NameAndLevel(giver), CUtil.GetCharacterName((eCHAR_TYPE)giver.fitting_char_slot));
}
