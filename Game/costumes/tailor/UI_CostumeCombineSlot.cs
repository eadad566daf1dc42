namespace Plumefrolic;

/// <summary>A place for one of the pieces that are combined. A touch gives it back.</summary>
public sealed class UI_CostumeCombineSlot : Component
{
    public SceneObject m_Asking;
    public UIRankFrame itemBGImage;
    public Image itemImage;

    bool isOn;

    public Action<UI_CostumeCombineSlot>? Touched { get; set; }

    /// <param name="owned">Null for an empty slot.</param>
    public void Show(ServerItemData? owned)
    {
        m_Asking.Active = owned is null;
        itemBGImage.Object.Active = owned is not null;
        if (owned is null)
        {
            isOn = false;
            return;
        }
        itemBGImage.Show(owned.rank);
        UIUtil.ChangeSprite("Icons/", owned.itemInfo.path, itemImage);
        if (!isOn) Object.Get<ClipPlayer>()!.Play("BADGE_OPEN");
        isOn = true;
    }

    public void OnClickSlot()
    {
        if (isOn) Touched?.Invoke(this);
    }
}
