using System.Collections.Frozen;
using System.Reflection;

namespace Plumefrolic.Server;

/// <summary>
/// Finds the method that handles a request. Each public method "(Player, request, answer)" of the given objects fills the default answer to
/// its request, and a method "(Player, request)" handles one without an answer. Requests without a method are refused. Methods can be
/// asynchronous.
/// </summary>
sealed class RequestTable
{
    delegate Task RequestHandler(Player player, AsyncSocketClass request, Answer? answer);

    readonly FrozenDictionary<MessageId, RequestHandler> methods;
    readonly FrozenSet<MessageId> rateLimited, readOnly;

    /// <summary>The endings of the names of requests that only read data.</summary>
    static readonly string[] ReadOnlySuffixes = ["_INFO", "_DATA", "_CHECK_COUNT", "_MY_RANK"];

    public RequestTable(params IEnumerable<object> features)
    {
        (MessageId Request, object Feature, MethodInfo Method)[] handlers = [.. features
            .SelectMany(static feature => feature.GetType()
                .GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly)
                .Where(static method => method.GetParameters() is [{ ParameterType: var player }, { ParameterType: var request }, ..]
                    && player == typeof(Player) && request.IsSubclassOf(typeof(AsyncSocketClass)))
                .Select(method => (MessageCatalog.GetId(method.GetParameters()[1].ParameterType), feature, method)))];
        methods = handlers.ToFrozenDictionary(static entry => entry.Request, static entry => Bind(entry.Feature, entry.Method));
        rateLimited = handlers.Where(static entry => entry.Method.IsDefined(typeof(RateLimitedAttribute))
            || entry.Feature.GetType().IsDefined(typeof(RateLimitedAttribute)))
            .Select(static entry => entry.Request).ToFrozenSet();
        readOnly = methods.Keys.Where(static id => ReadOnlySuffixes.Any(id.ToString().EndsWith)).ToFrozenSet();
    }

    /// <summary>See <see cref="RateLimitedAttribute"/>.</summary>
    public bool IsRateLimited(MessageId id) => rateLimited.Contains(id);

    /// <summary>
    /// Whether a request only reads data. Its answer may still save small changes, such as a new day, but they can be repeated later.
    /// </summary>
    public bool IsReadOnly(MessageId id) => readOnly.Contains(id);

    public bool HasMethod(MessageId id) => methods.ContainsKey(id);

    /// <summary>Whether a request has a method or needs an answer. All others are ignored.</summary>
    public bool Accepts(MessageId id) => HasMethod(id) || MessageCatalog.AnswerTo(id) is not null;

    public Task Handle(Player player, MessageId id, AsyncSocketClass request, Answer? answer) =>
        methods.TryGetValue(id, out RequestHandler? method) ? method(player, request, answer)
        : throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOTHING_PROC);

    static RequestHandler Bind(object feature, MethodInfo method)
    {
        Type[] types = [.. method.GetParameters()[1..].Select(parameter => parameter.ParameterType)];
        string binder = types.Length == 1 ? nameof(BindWithoutAnswer) : method.ReturnType == typeof(void) ? nameof(BindSync)
            : nameof(BindAsync);
        return (RequestHandler)typeof(RequestTable).GetMethod(binder, BindingFlags.Static | BindingFlags.NonPublic)!
            .MakeGenericMethod(types).Invoke(null, [feature, method])!;
    }

    static RequestHandler BindWithoutAnswer<TRequest>(object feature, MethodInfo method) where TRequest : AsyncSocketClass
    {
        var handle = method.CreateDelegate<Action<Player, TRequest>>(feature);
        return (player, request, _) =>
        {
            handle(player, (TRequest)request);
            return Task.CompletedTask;
        };
    }

    static RequestHandler BindSync<TRequest, TAnswer>(object feature, MethodInfo method)
        where TRequest : AsyncSocketClass where TAnswer : Answer
    {
        var handle = method.CreateDelegate<Action<Player, TRequest, TAnswer>>(feature);
        return (player, request, answer) =>
        {
            handle(player, (TRequest)request, (TAnswer)answer!);
            return Task.CompletedTask;
        };
    }

    static RequestHandler BindAsync<TRequest, TAnswer>(object feature, MethodInfo method)
        where TRequest : AsyncSocketClass where TAnswer : Answer
    {
        var handle = method.CreateDelegate<Func<Player, TRequest, TAnswer, Task>>(feature);
        return (player, request, answer) => handle(player, (TRequest)request, (TAnswer)answer!);
    }
}
