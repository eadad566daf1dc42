namespace Plumefrolic.Server;

/// <summary>Something that a golfer can learn, level by level.</summary>
/// <param name="Id">The number of its first level stands for the skill.</param>
/// <param name="Price">Of each level, in the points that it takes.</param>
/// <param name="OpenLevel">The golfer's level from which on it can be learned.</param>
/// <param name="Priors">The skills any of which opens this one when it is complete.</param>
sealed record TrainingSkill(int Golfer, int Group, long Id, eCHAR_POINT Points, int Price, int Levels, int OpenLevel, int[] Priors);
