namespace Plumefrolic;

/// <summary>The ranks at one time.</summary>
public sealed class DataRankInfo
{
    public string? saveTime;
    public List<DataRankElement> rankList = [];
}
