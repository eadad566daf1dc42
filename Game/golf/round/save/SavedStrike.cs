namespace Q4.GAME;

/// <summary>A stroke whose ball was on its way when the program ended, as it was struck.</summary>
/// <param name="Shuttles">How often the gauge had gone to and fro before.</param>
/// <param name="BringsSkill">Whether an ability triggered the special skill at the impact.</param>
public readonly record struct SavedStrike(SHOT_INFO1 Shot, ShotWind Wind, int Shuttles = 0, bool BringsSkill = false);
