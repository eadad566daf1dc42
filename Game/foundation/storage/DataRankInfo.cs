namespace Plumefrolic;

/// <summary>A ranking at one point in time.</summary>
public sealed class DataRankInfo
{
    public string? saveTime;
    public List<DataRankElement> rankList = [];
}
