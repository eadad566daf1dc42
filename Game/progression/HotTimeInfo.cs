namespace Plumefrolic;

/// <summary>A bonus that multiplies a mode's reward today between two times. The end may be after midnight.</summary>
public sealed record HotTimeInfo(eTOTAL_GAME_MODE GameMode, eBOOSTER_REWARD_TYPE RewardType, float MultiplyValue, TimeOnly Start,
    TimeOnly End)
{
    public TimeSpan TimeLeft => End - TimeOnly.FromDateTime(ServerClock.GetCurrentTime());

    public bool IsOn => Start == End || TimeOnly.FromDateTime(ServerClock.GetCurrentTime()).IsBetween(Start, End);
}
