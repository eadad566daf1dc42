namespace Q4;

/// <summary>How many pieces gear of a rank gives at least.</summary>
public sealed class GearToSkillPieceData
{
    [ExcelKey("RANK")] public byte itemRank;
    [ExcelKey("SKILLPIECE")] public ushort itemToSkillPieceCnt;
}
