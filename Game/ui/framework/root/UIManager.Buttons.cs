namespace Plumefrolic;

/// <summary>The controls of all screens, to be blocked and freed by the names of their objects.</summary>
public sealed partial class UIManager
{
    readonly Dictionary<SceneObject, Action<bool>> q4ButtonInteractableContainer = [];

    public bool EnableQ4Buttons { get; set; } = true;

    /// <summary>Whether the back key and a tap beside a popup close windows.</summary>
    public bool EnableBackButtonClose { get; set; } = true;

    /// <summary>Gets the click of a button with its object's name, and decides when the click goes on.</summary>
    public Action<string, Action>? ButtonClickWaitFlagCallback { get; set; }

    /// <summary>Hears the name of every button that is clicked, before the click does anything.</summary>
    public Action<string>? ButtonClickCallback { get; set; }

    public Action<string>? ButtonDownCallback { get; set; }

    /// <summary>What the system asks can always be answered: nobody locks it.</summary>
    public void AddQ4ButtonInteractableCallback(SceneObject go, Action<bool> callback)
    {
        if (FindCanvasLayerOfUITransform(go.Transform) == UIWindowBase.EnumUIWindowType.systemPopup) return;
        q4ButtonInteractableContainer.TryAdd(go, callback);
        if (!EnableQ4Buttons) q4ButtonInteractableContainer[go](false);
    }

    public void RemoveInteractableCallback(SceneObject go) => q4ButtonInteractableContainer.Remove(go);

    public void BlockInteractableQ4Button(SceneObject? go, bool isInteractable)
    {
        if (go != null && q4ButtonInteractableContainer.TryGetValue(go!, out Action<bool>? callback)) callback(isInteractable);
    }

    /// <param name="all">All shown controls of that name instead of the first one.</param>
    public void BlockInteractableQ4Button(string name, bool isInteractable, bool all = false)
    {
        foreach ((SceneObject go, Action<bool> callback) in q4ButtonInteractableContainer.ToArray())
        {
            if (!go.ActiveInScene || go.Name != name) continue;
            callback(isInteractable);
            if (!all) return;
        }
    }

    /// <summary>Sets all controls one way, and the first of each of these names the other way.</summary>
    public void AllBlockInteractableQ4Button(bool isBlock, params ReadOnlySpan<string> nonBlockButtonNames) =>
        BlockAll(isBlock, nonBlockButtonNames, everyOne: false);

    /// <summary>Sets all controls one way, and all of these names the other way.</summary>
    public void AllBlockInteractableQ4ButtonAll(bool isBlock, params ReadOnlySpan<string> nonBlockButtonNames) =>
        BlockAll(isBlock, nonBlockButtonNames, everyOne: true);

    void BlockAll(bool isBlock, ReadOnlySpan<string> exceptions, bool everyOne)
    {
        EnableQ4Buttons = EnableBackButtonClose = !isBlock;
        foreach (Action<bool> callback in q4ButtonInteractableContainer.Values.ToArray()) callback(!isBlock);
        foreach (string name in exceptions) BlockInteractableQ4Button(name, isBlock, everyOne);
    }
}
