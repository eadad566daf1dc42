namespace Plumefrolic;

/// <summary>The controls of all screens, which can be disabled and enabled by the names of their objects.</summary>
public sealed partial class UIManager
{
    readonly Dictionary<SceneObject, Action<bool>> q4ButtonInteractableContainer = [];

    public bool EnableQ4Buttons { get; set; } = true;

    /// <summary>Whether the back key and a click beside a popup close windows.</summary>
    public bool EnableBackButtonClose { get; set; } = true;

    /// <summary>Receives the name of a clicked button's object and the action, and decides when the action runs.</summary>
    public Action<string, Action>? ButtonClickWaitFlagCallback { get; set; }

    /// <summary>Receives the name of each clicked button, before its action runs.</summary>
    public Action<string>? ButtonClickCallback { get; set; }

    public Action<string>? ButtonDownCallback { get; set; }

    /// <summary>Registers a control, except on system popups, which must always be usable.</summary>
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

    /// <param name="all">Whether to set all visible controls with that name instead of only the first one.</param>
    public void BlockInteractableQ4Button(string name, bool isInteractable, bool all = false)
    {
        foreach ((SceneObject go, Action<bool> callback) in q4ButtonInteractableContainer.ToArray())
        {
            if (!go.ActiveInScene || go.Name != name) continue;
            callback(isInteractable);
            if (!all) return;
        }
    }

    /// <summary>Disables or enables all controls, and does the opposite for the first one with each of these names.</summary>
    public void AllBlockInteractableQ4Button(bool isBlock, params ReadOnlySpan<string> nonBlockButtonNames) =>
        BlockAll(isBlock, nonBlockButtonNames, allMatches: false);

    /// <summary>Disables or enables all controls, and does the opposite for all those with these names.</summary>
    public void AllBlockInteractableQ4ButtonAll(bool isBlock, params ReadOnlySpan<string> nonBlockButtonNames) =>
        BlockAll(isBlock, nonBlockButtonNames, allMatches: true);

    void BlockAll(bool isBlock, ReadOnlySpan<string> exceptNames, bool allMatches)
    {
        EnableQ4Buttons = EnableBackButtonClose = !isBlock;
        foreach (Action<bool> callback in q4ButtonInteractableContainer.Values.ToArray()) callback(!isBlock);
        foreach (string name in exceptNames) BlockInteractableQ4Button(name, isBlock, allMatches);
    }
}
