namespace Plumefrolic;

/// <summary>A manager's loading of its tables.</summary>
sealed record LoadStep(string Manager, Action Run, Action Forget, string[] Tables)
{
    public static LoadStep Of<T>(Action<T> load, params string[] tables) where T : Singleton<T>, new() =>
        new(typeof(T).Name, () => load(Singleton<T>.Instance), Singleton<T>.Delete, tables);

    /// <summary>A manager that reads its tables when it is made.</summary>
    public static LoadStep Of<T>(params string[] tables) where T : Singleton<T>, new() => Of<T>(static _ => { }, tables);
}
