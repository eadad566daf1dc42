namespace Q4;

/// <summary>A kind of piece from gear that was taken apart.</summary>
public sealed class SkillPieceData
{
    [ExcelKey("ID")] public ushort id;
    [ExcelKey("SKILLPIECE_NAME")] public string skillPieceName = "";
    [ExcelKey("SKILLPIECE_ICON")] public string skillPieceImg = "";
    [ExcelKey("SKILLPIECE_GROUP")] public eSKILL_GRADE skillPieceGroup;

    /// <summary>The same in the player's bag.</summary>
    public ItemData Item => Items.GetGearPiece((eITEM_RANK)(skillPieceGroup + 1));

    public int curCount => Inventory.GetHaveMatItemCount(Item.table_idx);

    /// <summary>The exchange for pieces of the next rank; null for the highest.</summary>
    public GearPieceExchangeData? Exchange => Items.GetGearPieceExchangeDataByMat(Item.table_idx);

    /// <summary>The gear that gives this piece, one line per rank.</summary>
    public string GetSources() => string.Join('\n', SkillPiece.Instance.GetSources(this)
        .Select(static row => CTextData.GetTextFormat("SKILL_PIECE_FROM", CTextData.GetText($"RANK_{row.Key}"), row.Value)));
}
