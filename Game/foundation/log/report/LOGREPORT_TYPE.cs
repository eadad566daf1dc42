namespace Plumefrolic;

/// <summary>The problem that the player is asked to report.</summary>
public enum LOGREPORT_TYPE
{
    SINGLELEAGUE_GIVEUP,
    SINGLELEAGUE_GAMESTART,
    SINGLELEAGUE_BADSTATE1,
    SINGLELEAGUE_BADSTATE2,
    SINGLELEAGUE_FILE,
    MAX,
}
