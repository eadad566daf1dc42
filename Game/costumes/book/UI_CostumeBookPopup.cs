namespace Plumefrolic;

/// <summary>All levels of the book, and what each brings its golfer.</summary>
public sealed class UI_CostumeBookPopup : UIPopupBase
{
    public UIRect m_ParentObj;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        List<CostumeBookAbilityTable> levels =
            Costumes.GetCharacterCostumeBookGradeInfo(metadata.Get("currentChar", eCHAR_TYPE.D01));
        List<UI_CostumeBookPopupItem> rows = UIUtil.ResizeChildren<UI_CostumeBookPopupItem>(m_ParentObj, levels.Count);
        for (int i = 0; i < levels.Count; i++) rows[i].InitUI(levels[i], metadata.Get("curCostumeCount", 0));
    }

    public void OnClickPrizes() => UIWindowManager.Instance?.ShowCostumeRewardInfo();
}
