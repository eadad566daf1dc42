namespace Plumefrolic;

/// <summary>Shows which gear gives a kind of piece, and exchanges pieces dragged into its slot for better ones.</summary>
public sealed class UI_DisassemblyWnd : UIPopupBase
{
    public Q4Text m_Title;
    public Q4Text m_Message;
    public ItemInventory mDropGrid;
    public Q4Button mBtnOk;

    public static void InitiateAndShow(SkillPieceData piece)
    {
        if (UIWindowManager.Instance?.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_DE_ASSEMBLE_POPUP") is UI_DisassemblyWnd window)
            window.Show(piece);
    }

    public void Show(SkillPieceData piece)
    {
        mDropGrid.Changed = ShowSelectedPiece;
        mDropGrid.Fill(SkillPiece.Instance.GetAllSkillPiece(), piece);
    }

    void ShowSelectedPiece()
    {
        SkillPieceData? droppedPiece = mDropGrid.m_Deck.CurItemData;
        m_Title.TextKey = droppedPiece?.skillPieceName ?? "SKILL_PIECE_DROP";
        m_Message.text = droppedPiece?.GetSources() ?? "";
        mBtnOk.Interactable = droppedPiece?.Exchange is not null;
    }

    public void OnClickOK()
    {
        GearPieceExchangeData exchange = mDropGrid.m_Deck.CurItemData!.Exchange!;
        OnClose();
        Windows.ShowPopupGearPieceExchange(exchange.idx);
    }
}
