/*
 * Maps names to the concrete component and state behaviour types of the registered assemblies. The
 * engine's own assembly is added before the first lookup, and the lock on Types guards all three
 * collections.
 */
using System.Reflection;

namespace Engine;

/// <summary>Finds components and state behaviours by the short names that content uses.</summary>
public static class ComponentTypes
{
    static readonly Dictionary<string, Type> Types = [];
    static readonly Dictionary<string, Type> Behaviours = [];
    static readonly HashSet<Assembly> KnownAssemblies = [];

    static ComponentTypes() => AddAssembly(typeof(Component).Assembly);

    public static void AddAssembly(Assembly assembly)
    {
        lock (Types)
        {
            if (!KnownAssemblies.Add(assembly)) return;
            foreach (Type type in assembly.GetTypes())
            {
                if (type.IsAbstract) continue;
                // Of two components named Door, the first keeps the short name and the second is
                // stored as, say, Game.Door. Of two such behaviours, the later replaces the
                // earlier.
                if (type.IsSubclassOf(typeof(StateBehaviour))) Behaviours[type.Name] = type;
                else if (type.IsSubclassOf(typeof(Component)) && !Types.TryAdd(type.Name, type)) Types[type.FullName!] = type;
            }
        }
    }

    public static Type? Find(string name)
    {
        lock (Types) return Types.GetValueOrDefault(name);
    }

    public static Type? FindBehaviour(string name)
    {
        lock (Types) return Behaviours.GetValueOrDefault(name);
    }
}
