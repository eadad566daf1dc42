namespace Plumefrolic;

public enum DAILY_MISSION_REWARD_STATUS
{
    NOT_CLEAR,

    /// <summary>The reward can be taken.</summary>
    CLEAR_MISSION,

    RECEIVED_REWARD,
}
