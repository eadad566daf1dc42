using System.Reflection;

namespace Engine;

/// <summary>
/// An event of a UI element. Templates bind it to a component's method, optionally with a constant argument; code adds its own listeners.
/// </summary>
public class UIEvent
{
    readonly List<Call> boundCalls = [];

    event Action? Listeners;

    /// <param name="Arguments">Null if the method takes the event's value.</param>
    sealed record Call(Component Target, MethodInfo Method, object?[]? Arguments);

    /// <summary>Whether anything listens.</summary>
    public bool HasListeners => boundCalls.Count > 0 || Listeners is not null;

    /// <summary>Whether a template has bound it to this method of this component.</summary>
    public bool IsBoundTo(Component target, string method) =>
        boundCalls.Exists(call => call.Target == target && call.Method.Name == method);

    public void Add(Action listener) => Listeners += listener;

    public void Remove(Action listener) => Listeners -= listener;

    /// <summary>Forgets the listeners that code added; those of the template stay.</summary>
    public virtual void Clear() => Listeners = null;

    internal void Bind(Component target, MethodInfo method, object?[]? arguments) => boundCalls.Add(new Call(target, method, arguments));

    public void Raise() => Raise(eventValues: null);

    private protected void Raise(object?[]? eventValues)
    {
        foreach (Call call in boundCalls)
            if (call.Target != null)
                call.Method.Invoke(call.Target, BindingFlags.DoNotWrapExceptions, null, call.Arguments ?? eventValues, null);
        Listeners?.Invoke();
    }

    /// <summary>The type of the event's value; null if it has none.</summary>
    internal static Type? GetArgumentType(Type type) => type.IsGenericType ? type.GetGenericArguments()[0] : null;

    /// <summary>The same bindings on the parts of a copied template.</summary>
    internal UIEvent CopyFor(Func<Component, Component> counterpart)
    {
        var copy = (UIEvent)Activator.CreateInstance(GetType())!;
        foreach (Call call in boundCalls) copy.boundCalls.Add(call with { Target = counterpart(call.Target) });
        return copy;
    }
}
