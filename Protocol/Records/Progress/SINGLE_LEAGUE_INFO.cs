namespace NetMessage;

public class SINGLE_LEAGUE_INFO
{
    public int seasonId;
    public int maxDivisionIndex;
    public int divisionIndex;
    public eSINGLE_LEAGUE_TYPE leagueType;
    public eGEAR_TYPE leagueGearType;
    public byte stageIndex;
    public eSINGLE_LEAGUE_STATE leagueState;
    public byte regularRank;
    public byte postRank;
    public int missionBit;
    public int perfectShotCount;
    public int fieldSkillUseCount;
    public int regularMatchWinCount;
}
