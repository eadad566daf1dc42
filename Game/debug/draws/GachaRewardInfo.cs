namespace Plumefrolic;

/// <summary>The number of prizes of one type and grade from a box.</summary>
readonly record struct GachaRewardInfo(eITEM_TYPE rewardType, byte grade, int count);
