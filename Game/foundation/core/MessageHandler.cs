using System.Reflection;

namespace Plumefrolic;

/// <summary>
/// A listener of the event bus. An event calls the method of the same name, either without arguments or with the parameter array. If there
/// is no such method, "OnEvent" is called with the name first.
/// </summary>
sealed class MessageHandler
{
    const string CatchAllMethod = "OnEvent";

    readonly Dictionary<string, MethodInfo> m_kMethod = [];

    /// <param name="listener">If null, the static methods of the type are called.</param>
    public MessageHandler(object? listener, Type type)
    {
        (m_kListener, m_kT) = (listener, type);
        const BindingFlags DeclaredMethods = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public
            | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (Type? declaringType = type; declaringType is not null
            && declaringType != typeof(object); declaringType = declaringType.BaseType)
            foreach (MethodInfo method in declaringType.GetMethods(DeclaredMethods))
                if (!method.IsGenericMethod && method.GetParameters().All(IsSupportedParameter)) m_kMethod.TryAdd(method.Name, method);
    }

    public object? m_kListener { get; }

    public Type m_kT { get; }

    static bool IsSupportedParameter(ParameterInfo parameter) =>
        parameter.ParameterType == typeof(string) || parameter.ParameterType == typeof(MessageParam[]);

    public bool CanHandle(string name) => m_kMethod.ContainsKey(name) || m_kMethod.ContainsKey(CatchAllMethod);

    public void Invoke(string name, MessageParam[] parameters)
    {
        if (m_kMethod.TryGetValue(name, out MethodInfo? method)) Call(method, parameters.Length == 0 ? [] : [parameters]);
        else if (m_kMethod.TryGetValue(CatchAllMethod, out method)) Call(method, [name, parameters]);
    }

    void Call(MethodInfo method, object?[] arguments) =>
        method.Invoke(m_kListener, BindingFlags.DoNotWrapExceptions, null, arguments, null);
}
