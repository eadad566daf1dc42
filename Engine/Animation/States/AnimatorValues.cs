namespace Engine;

/// <summary>Named numbers that open and close the ways between an animator's states. What was never set is 0.</summary>
public sealed class AnimatorValues
{
    readonly Dictionary<string, int> numbers = new(StringComparer.Ordinal);
    readonly HashSet<string> fired = new(StringComparer.Ordinal);

    public int this[string name] { get => numbers.GetValueOrDefault(name); set => numbers[name] = value; }

    /// <summary>Opens a way once: a transition that takes it closes it again.</summary>
    public void Fire(string trigger) => fired.Add(trigger);

    public void Forget(string trigger) => fired.Remove(trigger);

    internal bool Opens(string name) => name.Length == 0 || numbers.GetValueOrDefault(name) != 0 || fired.Contains(name);

    internal void Clear()
    {
        numbers.Clear();
        fired.Clear();
    }
}
