namespace Plumefrolic;

/// <summary>What may begin a lesson.</summary>
public enum eStartTutorialType
{
    ADDRESS = 0,
    BALL_STOP = 2,
}
