namespace Q4.GAME;

/// <summary>The strike of a ball that was still moving when the program ended.</summary>
/// <param name="Shuttles">How often the gauge's cursor had gone back and forth before the strike.</param>
/// <param name="BringsSkill">Whether an ability triggered the special skill at the impact.</param>
public readonly record struct SavedStrike(SHOT_INFO1 Shot, ShotWind Wind, int Shuttles = 0, bool BringsSkill = false);
