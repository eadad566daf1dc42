namespace Plumefrolic;

/// <summary>A daily reward of a package that pays for some days.</summary>
public sealed class CPeriodPackageShopData
{
    /// <summary>On which day it is paid, from 1.</summary>
    public short m_dailyRewardCnt;
}
