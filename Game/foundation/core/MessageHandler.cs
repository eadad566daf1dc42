using System.Reflection;

namespace Plumefrolic;

/// <summary>
/// A listener of the event bus. An event calls the method of the same name, either without arguments or with the parameter array. If there
/// is no such method, "OnEvent" is called with the name first.
/// </summary>
sealed class MessageHandler
{
    const string CatchAll = "OnEvent";

    readonly Dictionary<string, MethodInfo> m_kMethod = [];

    /// <param name="listener">If null, the static methods of the type are called.</param>
    public MessageHandler(object? listener, Type type)
    {
        (m_kListener, m_kT) = (listener, type);
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public
            | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (Type? level = type; level is not null && level != typeof(object); level = level.BaseType)
            foreach (MethodInfo method in level.GetMethods(Own))
                if (!method.IsGenericMethod && method.GetParameters().All(Fits)) m_kMethod.TryAdd(method.Name, method);
    }

    public object? m_kListener { get; }

    public Type m_kT { get; }

    static bool Fits(ParameterInfo parameter) =>
        parameter.ParameterType == typeof(string) || parameter.ParameterType == typeof(MessageParam[]);

    public bool CanHandle(string name) => m_kMethod.ContainsKey(name) || m_kMethod.ContainsKey(CatchAll);

    public void Invoke(string name, MessageParam[] parameters)
    {
        if (m_kMethod.TryGetValue(name, out MethodInfo? method)) Call(method, parameters.Length == 0 ? [] : [parameters]);
        else if (m_kMethod.TryGetValue(CatchAll, out method)) Call(method, [name, parameters]);
    }

    void Call(MethodInfo method, object?[] arguments) =>
        method.Invoke(m_kListener, BindingFlags.DoNotWrapExceptions, null, arguments, null);
}
