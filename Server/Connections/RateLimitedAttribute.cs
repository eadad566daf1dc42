namespace Plumefrolic.Server;

/// <summary>
/// Marks requests that notify other players. If a game repeats one of them too often, it must wait, so that the others don't get too many
/// notices.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Method)]
sealed class RateLimitedAttribute : Attribute;
