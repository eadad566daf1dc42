namespace Plumefrolic.Content;

/// <summary>What a hole breaks, and the entry of its file that an author would change: "wind", "green.cups", "bunkers[2]".</summary>
sealed record HoleFault(string Entry, string Message);
