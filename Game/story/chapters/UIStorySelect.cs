namespace Plumefrolic;

/// <summary>Lists all chapters, to choose one for a golfer.</summary>
public sealed class UIStorySelect : UIPopupBase
{
    public Image m_Face;
    public Q4Text m_Name;
    public UIRect m_Stages;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        eCHAR_TYPE golfer = metadata.Get("Character", eCHAR_TYPE.D01);
        UIUtil.ShowGolferIcon(golfer, m_Face);
        m_Name.text = CTextData.GetTextFormat("STORY_PLAY_AS", StoryCast.GetName($"{golfer}"));
        IReadOnlyList<Chapter> chapters = Story.GetChapterList();
        List<UIStorySelectRow> rows = UIUtil.ResizeChildren<UIStorySelectRow>(m_Stages, chapters.Count);
        for (int i = 0; i < chapters.Count; i++) rows[i].Show(chapters[i], golfer);
    }
}
