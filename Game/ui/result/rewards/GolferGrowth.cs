namespace Plumefrolic;

/// <summary>What a golfer has got for learning in a round.</summary>
/// <param name="Levels">Each brings a present.</param>
public readonly record struct GolferGrowth(eCHAR_TYPE Golfer, int Levels, int SkillPoints, int NaturePoints);
