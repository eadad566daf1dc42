namespace Plumefrolic;

/// <summary>A kind of piece in a list. A touch tells which gear gives it.</summary>
public sealed class UI_SkillListItem : Component
{
    public UI_SkillPieceIcon m_Icon;
    public Q4Text name_piece_Text;

    SkillPieceData data;

    public void SetDataInfo(SkillPieceData piece)
    {
        data = piece;
        m_Icon.SetDataInfo(piece);
        name_piece_Text.TextKey = piece.skillPieceName;
    }

    public void OnClickPiece()
    {
        GearPieceExchangeData? swap = Items.GetGearPieceExchangeDataByMat(data.Item.table_idx);
        var told = UI_DisassemblyWnd.InitiateAndShow(CTextData.GetText(data.skillPieceName), Sources,
            () => Windows.ShowPopupGearPieceExchange(swap!.idx));
        told?.m_Icon.SetDataInfo(data);
        if (swap is null) told?.HideConfirmBtn();
    }

    string Sources => string.Join('\n', Enumerable.Range(1, Items.GearDefine.gearMaxRank).Where(IsSource)
        .Select(static rank => CTextData.GetTextFormat("SKILL_PIECE_FROM", CTextData.GetText($"RANK_{rank}"),
            SkillPiece.Instance.GetGearToSkillPieceCount(rank))));

    bool IsSource(int rank) =>
        Items.GetGearDestroyData(ITEM_TYPE.WOOD, rank, 0)?.GetGearPieceTotalCount((int)data.Item.rank) > 0;
}
