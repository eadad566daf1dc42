namespace Engine;

/// <summary>A way from one state to another.</summary>
/// <param name="To">The state that follows.</param>
/// <param name="When">The animator's value that opens the way; empty if it is always open.</param>
/// <param name="AtEnd">Whether the movement runs out first.</param>
/// <param name="Fade">Seconds in which the old pose melts into the new one.</param>
public sealed record StateWay(string To, string When, bool AtEnd, float Fade);
