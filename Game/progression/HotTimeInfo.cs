namespace Plumefrolic;

/// <summary>A bonus that is active today between two times, and multiplies a mode's reward. The end may be after midnight.</summary>
public sealed record HotTimeInfo(eTOTAL_GAME_MODE GameMode, eBOOSTER_REWARD_TYPE RewardType, float MultiplyValue, TimeOnly Start,
    TimeOnly End)
{
    public TimeSpan Left => End - TimeOnly.FromDateTime(ServerClock.GetCurrentTime());

    public bool IsOn => Start == End || TimeOnly.FromDateTime(ServerClock.GetCurrentTime()).IsBetween(Start, End);
}
