namespace Engine;

/// <summary>A transition from one state to another.</summary>
/// <param name="To">The state that follows.</param>
/// <param name="When">The animator's value that opens the transition; empty if it is always open.</param>
/// <param name="AtEnd">Whether the clip has to end first.</param>
/// <param name="Fade">The time in which the old pose blends into the new one, in seconds.</param>
public sealed record StateTransition(string To, string When, bool AtEnd, float Fade);
