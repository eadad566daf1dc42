/*
 * Finds by reflection which hooks a component type overrides and keeps the answer per type. Of
 * returns the stored set or has the constructor build it, which asks Overrides for each flag. The
 * flags are read-only, so components of one type can share an instance.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Which hooks a component class overrides, found once, so that the loop never calls an empty one.</summary>
sealed class ComponentHooks
{
    static readonly ConcurrentDictionary<Type, ComponentHooks> ByType = new();

    public readonly bool Created;
    public readonly bool Enabled;
    public readonly bool Started;
    public readonly bool EveryFrame;
    public readonly bool EveryLateFrame;
    public readonly bool Disabled;
    public readonly bool Destroyed;

    ComponentHooks(Type type)
    {
        // These names must match the methods in Component; a misspelt one just gives false.
        Created = Overrides(type, "OnCreated");
        Enabled = Overrides(type, "OnEnabled");
        Started = Overrides(type, "OnStarted");
        EveryFrame = Overrides(type, "OnFrame");
        EveryLateFrame = Overrides(type, "OnLateFrame");
        Disabled = Overrides(type, "OnDisabled");
        Destroyed = Overrides(type, "OnDestroyed");
    }

    public static ComponentHooks Of(Type type) => ByType.GetOrAdd(type, static type => new ComponentHooks(type));

    static bool Overrides(Type type, string hook)
    {
        // Stops before Component, whose own virtual hooks would match. Overrides inherited from a
        // class in between count too.
        for (Type? level = type; level != typeof(Component); level = level!.BaseType)
            if (level!.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly) is { IsVirtual: true })
                return true;
        return false;
    }
}
