namespace Plumefrolic;

/// <summary>The season pass. No season runs yet, and none is announced.</summary>
public sealed class BirdiePassDataManager : Singleton<BirdiePassDataManager>
{
    public DateTime m_nextSeasonStartTime;

    public bool IsValidSeason() => false;

    public bool IsCheckNextSeasonStart(DateTime time) => false;
}
