namespace Engine;

/// <summary>One thing that an animator can be doing.</summary>
/// <param name="Clip">The movement that it shows.</param>
/// <param name="Loops">Whether the movement goes round, instead of keeping its last pose.</param>
/// <param name="Ways">Where it may lead; the first that is open is taken.</param>
public sealed record AnimatorState(string Name, string Clip, bool Loops, float Speed, StateWay[] Ways, StateBehaviour[] Behaviours);
