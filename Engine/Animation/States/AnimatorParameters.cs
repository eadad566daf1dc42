namespace Engine;

/// <summary>Named numbers that control the transitions between an animator's states. The default is 0.</summary>
public sealed class AnimatorParameters
{
    readonly Dictionary<string, int> numbers = new(StringComparer.Ordinal);
    readonly HashSet<string> fired = new(StringComparer.Ordinal);

    public int this[string name] { get => numbers.GetValueOrDefault(name); set => numbers[name] = value; }

    /// <summary>Opens a transition until it is taken once.</summary>
    public void Fire(string trigger) => fired.Add(trigger);

    public void Forget(string trigger) => fired.Remove(trigger);

    internal bool Opens(string name) => name.Length == 0 || numbers.GetValueOrDefault(name) != 0 || fired.Contains(name);

    internal void Clear()
    {
        numbers.Clear();
        fired.Clear();
    }
}
