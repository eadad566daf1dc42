namespace NetMessage;

/// <summary>The bingo stage with its four missions.</summary>
public class BINGO_MISSION_FULL_INFO
{
    public BINGO_INFO bingoInfo = new();
    public BINGO_MISSION_INFO[] bingoMissionInfo = NewRecords.Array<BINGO_MISSION_INFO>(4);
}
