namespace Plumefrolic;

/// <summary>A box that can be chosen for the stage. A lock marks one that needs a higher grade in ranked matches.</summary>
public sealed class UI_CrushBox : Component
{
    public Image BoxImgIcon;
    public SceneObject BoxLockIcon;
    public SceneObject SelectArrow;

    /// <summary>The grade that unlocks the box.</summary>
    public Q4Text TextContents;
    public ClipPlayer readyAni;

    public void SetUI(CCashShopItemData itemData, bool isOpen)
    {
        UIUtil.ShowPicture(itemData.m_itemImgDesc, BoxImgIcon);
        BoxLockIcon.Active = !isOpen;
        TextContents.text = isOpen ? "" : CUtil.GetCharGradeStr(itemData.m_needMatchGrade);
    }

    public void SetSelected(bool isSelected)
    {
        if (SelectArrow.Active == isSelected) return;
        SelectArrow.Active = isSelected;
        if (isSelected) PlayScaleUp();
        else PlayScaleDown();
    }

    void PlayScaleUp() => readyAni.Play("UI_GACHA_CRUSHBOX_ON");

    void PlayScaleDown() => readyAni.Play("UI_GACHA_CRUSHBOX_OFF");
}
