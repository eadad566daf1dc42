namespace Plumefrolic;

public sealed class DataRankElement
{
    public long userVexaKey;
    public int rank;
}
