namespace Plumefrolic;

/// <summary>A trophy in the list: given to the current golfer, available, or not earned yet.</summary>
public sealed class UI_PrideSlot : Component
{
    public UIPrideInspector equipRoot;
    public UIPrideInspector openRoot;
    public UIPrideInspector lockRoot;

    /// <summary>A frame for a trophy that is only shown as a preview.</summary>
    public SceneObject select;

    Action<PrideModel>? onSelected;
    PrideModel shownPride;

    public void Set(PrideModel pride, eCHAR_TYPE focusCharacter, bool isOnTrial, Action<PrideModel> onSelected)
    {
        (shownPride, this.onSelected) = (pride, onSelected);
        Object.Name = $"Pride{pride.id}";
        UIPrideInspector activeRoot = pride.owner == focusCharacter ? equipRoot : pride.isCompleted ? openRoot : lockRoot;
        foreach (UIPrideInspector root in (UIPrideInspector[])[equipRoot, openRoot, lockRoot]) root.Object.Active = root == activeRoot;
        select.Active = isOnTrial;
        activeRoot.SetPride(pride);
    }

    public void OnClickPride() => onSelected?.Invoke(shownPride);
}
