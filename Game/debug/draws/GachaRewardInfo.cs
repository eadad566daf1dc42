namespace Plumefrolic;

/// <summary>How many prizes of a kind and grade came out of a box.</summary>
readonly record struct GachaRewardInfo(eITEM_TYPE rewardType, byte grade, int count);
