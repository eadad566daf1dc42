namespace Plumefrolic;

/// <summary>The participant of a recorded round that is being watched.</summary>
public sealed class NetReplayPlayer : NetPlayer;
