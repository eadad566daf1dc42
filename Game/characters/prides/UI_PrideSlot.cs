namespace Plumefrolic;

/// <summary>A trophy in the list: it stands beside the golfer who is looked at, or waits, or has yet to be earned.</summary>
public sealed class UI_PrideSlot : Component
{
    public UIPrideInspector equipRoot;
    public UIPrideInspector openRoot;
    public UIPrideInspector lockRoot;

    /// <summary>Shown around one that only stands there on trial.</summary>
    public SceneObject select;

    Action<PrideModel>? selected;
    PrideModel shown;

    public void Set(PrideModel pride, eCHAR_TYPE focusCharacter, bool isOnTrial, Action<PrideModel> selected)
    {
        (shown, this.selected) = (pride, selected);
        Object.Name = $"Pride{pride.id}";
        UIPrideInspector look = pride.owner == focusCharacter ? equipRoot : pride.isCompleted ? openRoot : lockRoot;
        foreach (UIPrideInspector root in (UIPrideInspector[])[equipRoot, openRoot, lockRoot]) root.Object.Active = root == look;
        select.Active = isOnTrial;
        look.SetPride(pride);
    }

    public void OnClickPride() => selected?.Invoke(shown);
}
