namespace Plumefrolic;

/// <summary>How one manager loads its tables and is discarded.</summary>
sealed record LoadStep(string Manager, Action Load, Action Discard, string[] Tables)
{
    public static LoadStep Of<T>(Action<T> load, params string[] tables) where T : Singleton<T>, new() =>
        new(typeof(T).Name, () => load(Singleton<T>.Instance), Singleton<T>.Delete, tables);

    /// <summary>For a manager that reads its tables in its constructor.</summary>
    public static LoadStep Of<T>(params string[] tables) where T : Singleton<T>, new() => Of<T>(static _ => { }, tables);
}
