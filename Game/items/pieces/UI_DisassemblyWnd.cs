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
        if (UIWindowManager.Instance?.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_DE_ASSEMBLE_POPUP") is UI_DisassemblyWnd shown)
            shown.Show(piece);
    }

    public void Show(SkillPieceData piece)
    {
        mDropGrid.Changed = Tell;
        mDropGrid.Fill(SkillPiece.Instance.GetAllSkillPiece(), piece);
    }

    void Tell()
    {
        SkillPieceData? dropped = mDropGrid.m_Deck.CurItemData;
        m_Title.TextKey = dropped?.skillPieceName ?? "SKILL_PIECE_DROP";
        m_Message.text = dropped?.GetSources() ?? "";
        mBtnOk.Interactable = dropped?.Swap is not null;
    }

    public void OnClickOK()
    {
        GearPieceExchangeData swap = mDropGrid.m_Deck.CurItemData!.Swap!;
        OnClose();
        Windows.ShowPopupGearPieceExchange(swap.idx);
    }
}
