namespace Engine;

/// <summary>One state of an animator.</summary>
/// <param name="Clip">The name of the clip that it plays.</param>
/// <param name="Loops">Whether the clip loops instead of keeping its last pose.</param>
/// <param name="Transitions">The transitions to other states; the first open one is taken.</param>
public sealed record AnimatorState(string Name, string Clip, bool Loops, float Speed, StateTransition[] Transitions,
    StateBehaviour[] Behaviours);
