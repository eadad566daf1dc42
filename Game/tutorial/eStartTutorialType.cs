namespace Plumefrolic;

/// <summary>What may begin a lesson.</summary>
public enum eStartTutorialType
{
    ADDRESS = 0,
    GAME_TIP_HOLE_IN = 1,
    BALL_STOP = 2,
    HOLE_OUT = 3,
    ROUND_FINISH = 4,
}
