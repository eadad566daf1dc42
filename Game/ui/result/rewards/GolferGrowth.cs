namespace Plumefrolic;

/// <summary>A golfer's gains in a round, besides experience.</summary>
/// <param name="Levels">The new levels, which give a present each.</param>
public readonly record struct GolferGrowth(eCHAR_TYPE Golfer, int Levels, int SkillPoints, int NaturePoints);
