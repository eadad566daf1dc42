namespace Plumefrolic;

/// <summary>Which stage of the weekly challenge is played.</summary>
public sealed class TriModeLocalData
{
    public ushort weekID;
    public int currentGroupID;
    public byte currentStageID;
    public List<eCHAR_TYPE> localDeck = [];
}
