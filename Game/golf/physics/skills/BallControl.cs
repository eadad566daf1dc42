namespace Plumefrolic;

/// <summary>Who moves a flying ball in a step.</summary>
enum BallControl
{
    /// <summary>Gravity, air and spin.</summary>
    Free,
    /// <summary>It keeps the velocity that a skill gave it.</summary>
    Straight,
    /// <summary>A skill has moved it already.</summary>
    Held,
}
