namespace Plumefrolic;

/// <summary>Asks before a piece is fitted for the first time, and shows the golfer who alone can wear it from then on.</summary>
public sealed class UI_GearFittingMessageBox : UIPopupBase
{
    public Image m_ImageFittingCharacter;
    public Q4Text m_Question;

    Action? fit;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        fit = metadata?.Get<Action>("confirmAction");
        eCHAR_TYPE golfer = metadata.Get("charType", eCHAR_TYPE.NONE);
        UIUtil.ShowGolferIcon(golfer, m_ImageFittingCharacter);
        m_Question.text = CTextData.GetTextFormat("GEAR_FITTING_ASK", CUtil.GetCharacterName(golfer));
    }

    public void OnClickConfirm()
    {
        OnClose();
        fit?.Invoke();
    }
}
