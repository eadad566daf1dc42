namespace Engine;

/// <summary>
/// Defines how an animator uses the clips of a model. A clip without its own state plays once and keeps its last pose. States are for clips
/// that loop, lead to others or replace missing ones.
/// </summary>
public sealed class AnimatorController(string name, IReadOnlyList<AnimatorState> states)
{
    public static readonly AnimatorController Empty = new("", []);

    readonly Dictionary<string, AnimatorState> byName = states.ToDictionary(state => state.Name, StringComparer.Ordinal);

    public string Name { get; } = name;

    public IReadOnlyList<AnimatorState> States { get; } = states;

    public AnimatorState? Find(string state) => byName.GetValueOrDefault(state);
}
