namespace Plumefrolic.Content;

/// <summary>A broken rule, and the entry of the hole's file that an author would change: "wind", "green.cups", "bunkers[2]".</summary>
sealed record HoleFault(string Entry, string Message);
