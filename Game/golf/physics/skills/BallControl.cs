namespace Plumefrolic;

/// <summary>What moves a flying ball in a step.</summary>
enum BallControl
{
    /// <summary>Gravity, air and spin.</summary>
    Free,

    /// <summary>The ball keeps the velocity that a skill gave it.</summary>
    Straight,

    /// <summary>A skill has already moved the ball.</summary>
    MovedBySkill,
}
