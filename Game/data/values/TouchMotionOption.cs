namespace Plumefrolic;

/// <summary>How a player can interact with the golfer or caddie in a menu.</summary>
public sealed record TouchMotionOption(bool ENABLE_TURN, bool ENABLE_ZOOM, bool ENABLE_MOVESET, bool ENABLE_CADDIE_MOVESET);
