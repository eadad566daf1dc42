namespace Plumefrolic;

/// <summary>A place for one of the pieces that are combined. A touch gives it back.</summary>
public sealed class UI_CostumeCombineSlot : Component
{
    public SceneObject m_Asking;
    public UIRankFrame itemBGImage;
    public Image itemImage;

    bool isFilled;

    public Action<UI_CostumeCombineSlot>? Touched { get; set; }

    /// <param name="ownedItem">Null for an empty slot.</param>
    public void Show(ServerItemData? ownedItem)
    {
        m_Asking.Active = ownedItem is null;
        itemBGImage.Object.Active = ownedItem is not null;
        if (ownedItem is null)
        {
            isFilled = false;
            return;
        }
        itemBGImage.Show(ownedItem.rank);
        UIUtil.ChangeSprite("Icons/", ownedItem.itemInfo.path, itemImage);
        if (!isFilled) Object.Get<ClipPlayer>()!.Play("BADGE_OPEN");
        isFilled = true;
    }

    public void OnClickSlot()
    {
        if (isFilled) Touched?.Invoke(this);
    }
}
