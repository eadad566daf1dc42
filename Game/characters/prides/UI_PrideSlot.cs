namespace Plumefrolic;

/// <summary>A trophy in the list: given to the current golfer, available, or not earned yet.</summary>
public sealed class UI_PrideSlot : Component
{
    public UIPrideInspector equipRoot;
    public UIPrideInspector openRoot;
    public UIPrideInspector lockRoot;

    /// <summary>A frame for a trophy that is only shown as a preview.</summary>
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
