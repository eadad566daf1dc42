namespace Plumefrolic;

/// <summary>How one manager loads its tables and is discarded.</summary>
sealed record LoadStep(string Manager, Action Load, Action Discard)
{
    public static LoadStep Of<T>(Action<T> load) where T : Singleton<T>, new() =>
        new(typeof(T).Name, () => load(Singleton<T>.Instance), Singleton<T>.Delete);

    /// <summary>For a manager that reads its tables in its constructor.</summary>
    public static LoadStep Of<T>() where T : Singleton<T>, new() => Of<T>(static _ => { });
}
