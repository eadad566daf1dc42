using System.Reflection;

namespace Plumefrolic;

/// <summary>A manager's loading of its tables. A manager that the game doesn't have yet loads nothing.</summary>
sealed record LoadStep(string Manager, string Method, params string[] Tables)
{
    static readonly ILookup<string, Type> Types = typeof(LoadStep).Assembly.GetTypes().ToLookup(type => type.Name);

    const BindingFlags Static = BindingFlags.Static | BindingFlags.Public | BindingFlags.FlattenHierarchy;

    Type? Type => Types[Manager].FirstOrDefault();

    public void Run()
    {
        if (Type?.GetProperty("Instance", Static)?.GetValue(null) is not { } manager) return;
        manager.GetType().GetMethod(Method, [])?.Invoke(manager, BindingFlags.DoNotWrapExceptions, null, null, null);
    }

    public void Forget() => Type?.GetMethod("Delete", Static, [])?.Invoke(null, null);
}
