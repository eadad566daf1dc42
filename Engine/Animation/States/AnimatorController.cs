namespace Engine;

/// <summary>
/// What an animator may do with the clips of a model. A clip needs no state of its own: it plays once and keeps its last pose. States
/// are for clips that go round, lead on to others or stand in for missing ones.
/// </summary>
public sealed class AnimatorController(string name, IReadOnlyList<AnimatorState> states)
{
    public static readonly AnimatorController Empty = new("", []);

    readonly Dictionary<string, AnimatorState> byName = states.ToDictionary(state => state.Name, StringComparer.Ordinal);

    public string Name { get; } = name;

    public IReadOnlyList<AnimatorState> States { get; } = states;

    public AnimatorState? Find(string state) => byName.GetValueOrDefault(state);
}
