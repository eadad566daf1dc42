namespace NetMessage;

/// <summary>One reward multiplier that was applied to a round reward (booster, hot time, caddie mission).</summary>
public class REWARD_APPLY_INFO
{
    public eREWARD_APPLY_TYPE applyType; // source of the multiplier
    public eBOOSTER_REWARD_TYPE rewardType; // reward kind it multiplies
    public float multipleValue;
}
