namespace Engine;

/// <summary>Named numbers that control the transitions between an animator's states. The default is 0.</summary>
public sealed class AnimatorParameters
{
    readonly Dictionary<string, int> numbers = new(StringComparer.Ordinal);
    readonly HashSet<string> firedTriggers = new(StringComparer.Ordinal);

    public int this[string name] { get => numbers.GetValueOrDefault(name); set => numbers[name] = value; }

    /// <summary>Opens a transition until it is taken once.</summary>
    public void Fire(string trigger) => firedTriggers.Add(trigger);

    public void ResetTrigger(string trigger) => firedTriggers.Remove(trigger);

    internal bool IsOpen(string name) => name.Length == 0 || numbers.GetValueOrDefault(name) != 0 || firedTriggers.Contains(name);

    internal void Clear()
    {
        numbers.Clear();
        firedTriggers.Clear();
    }
}
