namespace Plumefrolic;

/// <summary>What a player may do with the golfer or caddie of a menu.</summary>
public sealed record TouchMotionOption(bool ENABLE_TURN, bool ENABLE_ZOOM, bool ENABLE_MOVESET, bool ENABLE_CADDIE_MOVESET);
