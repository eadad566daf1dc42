/*
 * Finds by reflection the instance methods of a class that take one record, and keeps a delegate
 * for each under its message id. Of builds this table when a type is first asked for and reuses it
 * afterwards, so the search runs once per type. Call then only looks up the id and runs the
 * delegate on the given target.
 */
using System.Reflection;

namespace Plumefrolic;

/// <summary>
/// The methods of a class that take messages, found once by their names: OnGameAnsGearsInfo takes the record of GAME_ANS_GEARS_INFO.
/// </summary>
sealed class PacketHandlers
{
    const BindingFlags AllMethods = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly Dictionary<Type, PacketHandlers> Cache = [];

    readonly Dictionary<MessageId, Action<object, AsyncSocketClass>> handlers = [];

    PacketHandlers(Type type)
    {
        MethodInfo binder = typeof(PacketHandlers).GetMethod(nameof(Bind), BindingFlags.Static | BindingFlags.NonPublic)!;
        foreach (MethodInfo method in type.GetMethods(AllMethods))
        {
            if (method.GetParameters() is not [{ ParameterType: { IsAbstract: false } record }]
                || !record.IsSubclassOf(typeof(AsyncSocketClass))) continue;
            MessageId id = MessageCatalog.GetId(record);
            // Case is ignored because ids are in capitals: GAME_ANS_GEARS_INFO gives
            // OnGAMEANSGEARSINFO, which equals OnGameAnsGearsInfo.
            if (!method.Name.Equals("On" + id.ToString().Replace("_", ""), StringComparison.OrdinalIgnoreCase))
            {
                if (method.Name.StartsWith("OnGame", StringComparison.Ordinal))
                    Log.Error($"{method.Name} is never called: its name doesn't match {id}.");
                continue;
            }
            handlers[id] = (Action<object, AsyncSocketClass>)binder.MakeGenericMethod(type, record).Invoke(null, [method])!;
        }
    }

    public static PacketHandlers Of(Type type)
    {
        if (!Cache.TryGetValue(type, out PacketHandlers? existing)) Cache[type] = existing = new PacketHandlers(type);
        return existing;
    }

    /// <summary>
    /// An id without a handler is passed over silently. The target must be of the type that was
    /// given to Of, or the cast in the delegate throws.
    /// </summary>
    public void Call(object target, MessageId id, AsyncSocketClass record)
    {
        if (handlers.TryGetValue(id, out Action<object, AsyncSocketClass>? handler)) handler(target, record);
    }

    static Action<object, AsyncSocketClass> Bind<TTarget, TRecord>(MethodInfo method) where TTarget : class where TRecord : AsyncSocketClass
    {
        var call = method.CreateDelegate<Action<TTarget, TRecord>>();
        return (target, record) => call((TTarget)target, (TRecord)record);
    }
}
