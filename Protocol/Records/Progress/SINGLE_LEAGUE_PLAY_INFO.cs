namespace NetMessage;

public class SINGLE_LEAGUE_PLAY_INFO
{
    public byte gameOrderIndex;
    public eSINGLE_LEAGUE_GAME_TYPE gameType;
    public int totalScore;
    public int birdPoint;
    public byte rank;
    public int rankPoint;
    public int playCount;
    public sbyte buffIds;
    public long friendVexaKey;
}
