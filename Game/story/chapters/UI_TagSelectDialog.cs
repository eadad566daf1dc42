namespace Plumefrolic;

/// <summary>
/// Selects the golfers for a chapter with several of them, and their order. Each click assigns the next number; a second one removes it,
/// and the others move up.
/// </summary>
public sealed class UI_TagSelectDialog : UIPopupBase
{
    public UI_TagSelectCharacterBtn[] mlstSelectCharacterBtn = [];
    public UI_TagError mErrorDialog;
    public Q4Button m_Start;

    readonly List<eCHAR_TYPE> order = [];
    Action onStart;
    int m_NeedSelectCount;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        onStart = metadata!.Get<Action>("start")!;
        m_NeedSelectCount = Golfers.GetNeedCharacterCount(eDeckType.story).Max;
        order.Clear();
        order.AddRange(Golfers.GetCharacterDeck(eDeckType.story));
        foreach (UI_TagSelectCharacterBtn button in mlstSelectCharacterBtn) button.Chosen = Choose;
        Refresh();
    }

    void Choose(eCHAR_TYPE golfer)
    {
        if (!order.Remove(golfer) && order.Count < m_NeedSelectCount) order.Add(golfer);
        Refresh();
    }

    void Refresh()
    {
        foreach (UI_TagSelectCharacterBtn button in mlstSelectCharacterBtn) button.SetNumber(order.IndexOf(button.m_Type) + 1);
        m_Start.Interactable = order.Count == m_NeedSelectCount;
        mErrorDialog.SetMessage(!m_Start.Interactable ? CTextData.GetTextFormat("MEMBER_CHANGE04", m_NeedSelectCount)
            : CTextData.GetText(Story.ChosenAct.mRule == eGAME_RULE.STROKE_TAG_HOLE ? "TURNS_BY_HOLE" : "TURNS_BY_SHOT"));
    }

    public void OnClickOK()
    {
        Golfers.SetCharacterDeck(eDeckType.story, order);
        OnClose();
        onStart();
    }
}
