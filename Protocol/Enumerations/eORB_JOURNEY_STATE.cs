namespace NetMessage;

public enum eORB_JOURNEY_STATE : byte
{
    eORB_JOURNEY_DICE_FINISH = 0,
    eORB_JOURNEY_DICE = 1,
    eORB_JOURNEY_BINGO = 2,
    eORB_JOURNEY_BINGO_FINISH = 3,
}
