namespace Plumefrolic.Server;

/// <summary>A stroke as a room hears of it: it is struck, its flight is known, and its player has seen the ball come to rest.</summary>
enum StrokePhase
{
    Aiming,
    Struck,
    Flying,
}
