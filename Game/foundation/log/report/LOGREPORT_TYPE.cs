namespace Plumefrolic;

/// <summary>What went wrong when the player is asked for a report.</summary>
public enum LOGREPORT_TYPE
{
    SINGLELEAGUE_GIVEUP,
    SINGLELEAGUE_GAMESTART,
    SINGLELEAGUE_BADSTATE1,
    SINGLELEAGUE_BADSTATE2,
    SINGLELEAGUE_FILE,
    MAX,
}
