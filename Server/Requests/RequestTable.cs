using System.Collections.Frozen;
using System.Reflection;

namespace Plumefrolic.Server;

/// <summary>
/// Finds who answers a request. Any method "(Player, request, answer)" of a given object fills in the default answer to its request; a
/// request without one gets the default. A method may also be asynchronous.
/// </summary>
sealed class RequestTable
{
    delegate Task Answering(Player player, AsyncSocketClass request, Answer answer);

    readonly FrozenDictionary<Type, Answering> methods;

    public RequestTable(params object[] features) => methods = features
        .SelectMany(feature => feature.GetType().GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly)
            .Where(method => method.GetParameters() is [{ ParameterType: var player }, _, _] && player == typeof(Player))
            .Select(method => (Request: method.GetParameters()[1].ParameterType, Answering: Bind(feature, method))))
        .ToFrozenDictionary(entry => entry.Request, entry => entry.Answering);

    public Task Fill(Player player, AsyncSocketClass request, Answer answer) =>
        methods.TryGetValue(request.GetType(), out Answering? method) ? method(player, request, answer) : Task.CompletedTask;

    static Answering Bind(object feature, MethodInfo method)
    {
        Type[] types = [.. method.GetParameters()[1..].Select(parameter => parameter.ParameterType)];
        string binder = method.ReturnType == typeof(void) ? nameof(Now) : nameof(Later);
        return (Answering)typeof(RequestTable).GetMethod(binder, BindingFlags.Static | BindingFlags.NonPublic)!
            .MakeGenericMethod(types).Invoke(null, [feature, method])!;
    }

    static Answering Now<TRequest, TAnswer>(object feature, MethodInfo method) where TRequest : AsyncSocketClass where TAnswer : Answer
    {
        var fill = method.CreateDelegate<Action<Player, TRequest, TAnswer>>(feature);
        return (player, request, answer) =>
        {
            fill(player, (TRequest)request, (TAnswer)answer);
            return Task.CompletedTask;
        };
    }

    static Answering Later<TRequest, TAnswer>(object feature, MethodInfo method) where TRequest : AsyncSocketClass where TAnswer : Answer
    {
        var fill = method.CreateDelegate<Func<Player, TRequest, TAnswer, Task>>(feature);
        return (player, request, answer) => fill(player, (TRequest)request, (TAnswer)answer);
    }
}
