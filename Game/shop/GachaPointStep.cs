namespace Plumefrolic;

/// <summary>A reward for stamps, with the progress to it.</summary>
/// <param name="Progress">The progress from the previous reward in its stage; 1 when it is reached.</param>
public sealed record GachaPointStep(CGachaPointReward Reward, float Progress);
