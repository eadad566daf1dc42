using NetMessage;

namespace Plumefrolic;

/// <summary>A stroke that a story has played already when its hole begins.</summary>
public sealed class LoadShotRecord
{
    public uint act;
    public byte hole;

    /// <summary>0 for the player, else the number of the story's opponent.</summary>
    public long hubID;
    public byte shotCnt;
    public byte prePosition;
    public eSHOT_COMPENSATION shotResultType;
    public ushort birdPoint;
    public short skillPoint;
}
