namespace Plumefrolic;

/// <summary>The menu's name.</summary>
public sealed class UI_TopBarTitleItem : UI_TopBarItem
{
    public Q4Text titleName;
    public Image titleIcon;

    public override void SetBarMode(eMENU_MODE menuMode)
    {
        if (UIWindowManager.Instance?[menuMode] is not { } row) return;
        titleName.TextKey = row.name;
        titleIcon.Sprite = Assets.Load<Sprite>("Icons/" + row.iconName);
    }
}
