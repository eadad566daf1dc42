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
}
