namespace Plumefrolic;

/// <summary>The player's gear pieces, shown while the player looks for more gear to take apart.</summary>
public sealed class UI_SkillPage : Component, IRefreshable
{
    public UIRect mContentsGrid;

    protected override void OnEnabled() => Refresh();

    /// <summary>Pieces can be exchanged while the page is open.</summary>
    public void Refresh() => SetUI(SkillPiece.Instance.GetAllSkillPiece());

    void SetUI(IReadOnlyList<SkillPieceData> pieces)
    {
        List<UI_SkillListItem> items = UIUtil.ResizeChildren<UI_SkillListItem>(mContentsGrid, pieces.Count);
        for (int i = 0; i < pieces.Count; i++) items[i].SetDataInfo(pieces[i]);
    }
}
