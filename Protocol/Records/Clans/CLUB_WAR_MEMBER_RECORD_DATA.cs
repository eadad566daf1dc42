namespace NetMessage;

/// <summary>Summed clan-war figures of one member.</summary>
public class CLUB_WAR_MEMBER_RECORD_DATA
{
    public eCLUB_WAR_MEMBER_RECORD_MAP_TYPE mapType; // map filter of the figures (only ALL)
    public eCLUB_WAR_MEMBER_RECORD_PAR_TYPE parType; // par filter of the figures (only ALL)
    public int totalHoleCount;
    public int totalUserScore;
    public int totalShot;
    public int totalPerfectShot;
    public int totalPutt;
    public int totalChipin;
    public int totalGIR; // greens in regulation
    public int totalNearPin;
    public int totalFIR; // fairways in regulation
    public int totalHoleInOne;
    public int totalAlbatross;
    public int totalEagle;
    public int totalBirdPoint;
}
