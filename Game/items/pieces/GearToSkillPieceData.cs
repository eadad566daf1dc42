namespace Q4;

/// <summary>The minimum number of pieces from gear of a rank.</summary>
public sealed class GearToSkillPieceData
{
    [ExcelKey("RANK")] public byte itemRank;
    [ExcelKey("SKILLPIECE")] public ushort itemToSkillPieceCnt;
}
