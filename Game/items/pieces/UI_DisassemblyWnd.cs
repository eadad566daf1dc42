namespace Plumefrolic;

/// <summary>Tells which gear falls into a kind of piece, and offers to make better ones of them.</summary>
public sealed class UI_DisassemblyWnd : UIPopupBase
{
    public Q4Text m_Title;
    public Q4Text m_Message;
    public UI_SkillPieceIcon m_Icon;
    public Q4Button mBtnOk;

    Action delFunc = static () => { };

    public static UI_DisassemblyWnd? InitiateAndShow(string title, string contentsMsg, Action delegateFunc)
    {
        if (UIWindowManager.Instance?.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_DE_ASSEMBLE_POPUP") is not UI_DisassemblyWnd shown)
            return null;
        (shown.m_Title.text, shown.m_Message.text, shown.delFunc) = (title, contentsMsg, delegateFunc);
        shown.mBtnOk.Object.Active = true;
        return shown;
    }

    public void HideConfirmBtn() => mBtnOk.Object.Active = false;

    public void OnClickOK()
    {
        OnClose();
        delFunc();
    }
}
