namespace Plumefrolic.Content;

/// <summary>
/// What a movement can change about a golfer; the README beside the movements explains the numbers of each. Directions are the golfer's
/// own, lengths in metres, angles in degrees.
/// </summary>
enum GolferChannel
{
    Root,
    Move,
    Hips,
    Chest,
    Head,
    Shrug,
    Hold,
    Arms,
    Shaft,
    HandL,
    HandR,
    Elbow,
    AimL,
    AimR,
    FootL,
    FootR,
    Open,
    Eyes,
    Mouth,
    Hat,
    Life,
    Tail,
}
