namespace Plumefrolic;

/// <summary>A shape or a symbol to choose from.</summary>
public sealed class UI_ClanMarkSlot : Component
{
    public Image imgMark;
    public SceneObject selectObject;

    ClanMark mark;
    Action<int>? onEventSelect;

    public void Set(ClanMark info, Action<int> onSelect)
    {
        (mark, onEventSelect) = (info, onSelect);
        Object.Name = info.imgPath;
        UI_ClanUtil.Draw(info.id, imgMark);
    }

    public void ShowChoice(int chosenMark) => selectObject.Active = mark.id == chosenMark;

    public void OnClickSelect() => onEventSelect?.Invoke(mark.id);
}
