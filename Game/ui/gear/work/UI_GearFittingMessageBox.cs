namespace Plumefrolic;

/// <summary>Asks before the first fitting of a piece, and shows the golfer who will be the only one who can wear it.</summary>
public sealed class UI_GearFittingMessageBox : GearConfirmPopup
{
    public Image m_ImageFittingCharacter;
    public Q4Text m_Question;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        eCHAR_TYPE golfer = metadata.Get("charType", eCHAR_TYPE.NONE);
        UIUtil.ShowGolferIcon(golfer, m_ImageFittingCharacter);
        m_Question.text = CTextData.GetTextFormat("GEAR_FITTING_ASK", CUtil.GetCharacterName(golfer));
    }
}
