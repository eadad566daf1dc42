namespace Plumefrolic.Server;

/// <summary>
/// The phases of a stroke as a room sees it: the player aims, the ball is struck, and its flight is known until the player has seen it come
/// to rest.
/// </summary>
enum StrokePhase
{
    Aiming,
    Struck,
    Flying,
}
