using System.Collections.Concurrent;
using System.Reflection;

namespace Plumefrolic;

/// <summary>
/// Connects the buttons and toggles of a window to its methods: an object whose name contains "OnClick" calls the method of that name,
/// unless its template already does. Only methods of the window's own class are used. A button called OnClose closes any window.
/// </summary>
public static class WindowHandlers
{
    static readonly ConcurrentDictionary<Type, Dictionary<string, MethodInfo>> Cache = new();

    /// <summary>Whether a button of this name is connected to a method of its window.</summary>
    /// <param name="component">Any component; only windows bind buttons.</param>
    public static bool IsBound(Type component, string name) => component.IsSubclassOf(typeof(UIWindowBase))
        && (name == nameof(UIWindowBase.OnClose) || Cache.GetOrAdd(component, FindClickMethods).ContainsKey(name));

    public static void Bind(UIWindowBase window)
    {
        Dictionary<string, MethodInfo> methods = Cache.GetOrAdd(window.GetType(), FindClickMethods);
        foreach (Button button in window.Object.GetAllInChildren<Button>(includeHidden: true))
        {
            string name = button.Object.Name;
            if (button.Clicked.IsBoundTo(window, name)) continue;
            if (name == nameof(window.OnClose)) button.Clicked.Add(window.OnClose);
            else if (methods.TryGetValue(name, out MethodInfo? method) && method.GetParameters().Length == 0)
                button.Clicked.Add(Create<Action>(method, window));
        }
        foreach (Toggle toggle in window.Object.GetAllInChildren<Toggle>(includeHidden: true))
            if (methods.TryGetValue(toggle.Object.Name, out MethodInfo? method) && method.GetParameters().Length == 1
                && !toggle.Changed.IsBoundTo(window, method.Name))
                toggle.Changed.Add(Create<Action<bool>>(method, window));
    }

    static T Create<T>(MethodInfo method, UIWindowBase window) where T : Delegate =>
        method.CreateDelegate<T>(method.IsStatic ? null : window);

    static Dictionary<string, MethodInfo> FindClickMethods(Type type)
    {
        const BindingFlags DeclaredMethods = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic
            | BindingFlags.Instance | BindingFlags.Static;
        var methods = new Dictionary<string, MethodInfo>();
        foreach (MethodInfo method in type.GetMethods(DeclaredMethods))
            if (method.Name.Contains("OnClick", StringComparison.Ordinal)) methods.TryAdd(method.Name, method);
        return methods;
    }
}
