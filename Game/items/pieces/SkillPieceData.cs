namespace Q4;

/// <summary>A kind of piece that gear falls into.</summary>
public sealed class SkillPieceData
{
    [ExcelKey("ID")] public ushort id;
    [ExcelKey("SKILLPIECE_NAME")] public string skillPieceName = "";
    [ExcelKey("SKILLPIECE_ICON")] public string skillPieceImg = "";
    [ExcelKey("SKILLPIECE_GROUP")] public eSKILL_GRADE skillPieceGroup;

    /// <summary>The same in the player's bag.</summary>
    public ItemData Item => Items.GetGearPiece((eITEM_RANK)(skillPieceGroup + 1));

    public int curCount => Bag.GetHaveMatItemCount(Item.table_idx);

    /// <summary>What makes better pieces of it; null for the best ones.</summary>
    public GearPieceExchangeData? Swap => Items.GetGearPieceExchangeDataByMat(Item.table_idx);

    /// <summary>Which gear falls into it: a line for each rank.</summary>
    public string GetSources() => string.Join('\n', SkillPiece.Instance.GetSources(this)
        .Select(static row => CTextData.GetTextFormat("SKILL_PIECE_FROM", CTextData.GetText($"RANK_{row.Key}"), row.Value)));
}
