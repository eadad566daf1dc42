namespace Plumefrolic.Server;

/// <summary>A skill that a golfer can learn, level by level.</summary>
/// <param name="Id">The id of the first level, which stands for the whole skill.</param>
/// <param name="Price">The price of each level, in points.</param>
/// <param name="OpenLevel">The golfer's level from which the skill can be learned.</param>
/// <param name="Prerequisites">The skills of which one must be complete before this one opens.</param>
sealed record TrainingSkill(int Golfer, int Group, long Id, eCHAR_POINT Points, int Price, int Levels, int OpenLevel, int[] Prerequisites);
