using System.Reflection;

namespace Engine;

/// <summary>Finds the method that a template's event calls, and its argument.</summary>
static class EventBinder
{
    /// <param name="eventValueType">The type of the event's value, for methods that take it.</param>
    /// <param name="arguments">Null if the method takes the event's value.</param>
    public static MethodInfo? Find(Type type, EventCall call, Type? eventValueType, out object?[]? arguments)
    {
        const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        foreach (MethodInfo method in type.GetMethods(Any))
        {
            if (method.Name != call.Method) continue;
            ParameterInfo[] parameters = method.GetParameters();
            if (call.Argument is null && parameters.Length == 0)
            {
                arguments = [];
                return method;
            }
            if (call.Argument is null && parameters.Length == 1 && parameters[0].ParameterType == eventValueType)
            {
                arguments = null;
                return method;
            }
            if (call.Argument is not null && parameters.Length == 1
                && ValueReader.TryRead(call.Argument, parameters[0].ParameterType, Template.Parts, out object? argument))
            {
                arguments = [argument];
                return method;
            }
        }
        arguments = [];
        return null;
    }
}
