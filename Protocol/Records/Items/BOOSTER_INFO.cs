namespace NetMessage;

/// <summary>One booster switch per game mode and reward kind.</summary>
public class BOOSTER_INFO
{
    public byte gameMode; // game mode the booster applies to
    public byte boosterRewardType; // reward kind boosted (eBOOSTER_REWARD_TYPE value)
    public bool isActive; // switched on
}
