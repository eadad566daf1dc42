using System.Reflection;

namespace Engine;

/// <summary>Finds component classes by the short names that templates use.</summary>
public static class ComponentTypes
{
    static readonly Dictionary<string, Type> Types = [];
    static readonly HashSet<Assembly> Known = [];

    static ComponentTypes() => AddAssembly(typeof(Component).Assembly);

    public static void AddAssembly(Assembly assembly)
    {
        lock (Types)
        {
            if (!Known.Add(assembly)) return;
            foreach (Type type in assembly.GetTypes())
            {
                if (type.IsAbstract || !type.IsSubclassOf(typeof(Component))) continue;
                if (!Types.TryAdd(type.Name, type)) Types[type.FullName!] = type;
            }
        }
    }

    public static Type? Find(string name)
    {
        lock (Types) return Types.GetValueOrDefault(name);
    }
}
