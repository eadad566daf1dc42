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

    public void OnClickPiece() => UI_DisassemblyWnd.InitiateAndShow(data);
}
