namespace Plumefrolic;

/// <summary>The bonuses for wearing several pieces of a high rank, and the golfer's progress.</summary>
public sealed class UI_PopupCostumeSet : UIPopupBase
{
    public UIRect scrollContents;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        CostumeGradeSet? reachedSet = metadata?.Get<CostumeGradeSet>("costumeSetLevelAbility");
        IReadOnlyList<CostumeGradeSet> levels = Costumes.GetCostumeGradeSetList();
        List<UI_PopupCostumeSetItem> rows = UIUtil.ResizeChildren<UI_PopupCostumeSetItem>(scrollContents, levels.Count);
        for (int i = 0; i < levels.Count; i++) rows[i].SetUI(levels[i], levels[i] == reachedSet);
    }
}
