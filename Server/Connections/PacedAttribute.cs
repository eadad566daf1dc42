namespace Plumefrolic.Server;

/// <summary>
/// Others hear of what these requests do. A game that repeats one of them without end waits for its next turn, so that nobody drowns in
/// notices.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Method)]
sealed class PacedAttribute : Attribute;
