namespace Plumefrolic;

/// <summary>A stroke that counts as already played when a story's hole begins.</summary>
public sealed class LoadShotRecord
{
    [ExcelKey("act")] public uint act;
    [ExcelKey("hole")] public byte hole;

    /// <summary>0 for the player; otherwise, the number of the story's opponent.</summary>
    [ExcelKey("hubID")] public long hubID;
    [ExcelKey("shotCnt")] public byte shotCnt;
    [ExcelKey("prePosition")] public byte prePosition;
    [ExcelKey("shotResultType")] public eSHOT_COMPENSATION shotResultType;
    [ExcelKey("birdPoint")] public ushort birdPoint;
    [ExcelKey("skillPoint")] public short skillPoint;
}
