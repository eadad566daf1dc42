namespace Plumefrolic;

/// <summary>All pieces that the player has from gear, while he looks for more of it to take apart.</summary>
public sealed class UI_SkillPage : Component, IFollowsChanges
{
    public UIRect mContentsGrid;

    protected override void OnEnabled() => Refresh();

    /// <summary>Parts can be swapped while the page is open.</summary>
    public void Refresh() => SetUI(SkillPiece.Instance.GetAllSkillPiece());

    void SetUI(IReadOnlyList<SkillPieceData> pieces)
    {
        List<UI_SkillListItem> items = UIUtil.ResizeChildren<UI_SkillListItem>(mContentsGrid, pieces.Count);
        for (int i = 0; i < pieces.Count; i++) items[i].SetDataInfo(pieces[i]);
    }
}
