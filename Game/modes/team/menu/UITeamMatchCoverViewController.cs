namespace Plumefrolic;

/// <summary>
/// A ring of cards that turns by itself: the courses, each with the golfer who has a home bonus there, or the caddies with their bonus.
/// </summary>
public sealed class UITeamMatchCoverViewController : Component
{
    public enum CoverViewContentType
    {
        CADDIE,
        COURSE,
        NONE,
    }

    static readonly eCADDIE_TYPE[] Caddies = [eCADDIE_TYPE.P04, eCADDIE_TYPE.P02, eCADDIE_TYPE.P03, eCADDIE_TYPE.P05, eCADDIE_TYPE.P07];

    public CoverViewContentType m_contentType = CoverViewContentType.COURSE;

    /// <param name="Picture">A full path.</param>
    /// <param name="HomeGolfer">The golfer with a home bonus on the course; NONE for a caddie.</param>
    /// <param name="BonusPercent">The golfer's home bonus, or the part of its abilities that the caddie gives to the team.</param>
    public sealed record CoverViewData(string Picture, string Title, eCHAR_TYPE HomeGolfer, float BonusPercent);

    /// <summary>Shows the content of the current season.</summary>
    public void ReLoadData() => Object.Get<CoverView>()!.Show<CoverViewData>(m_contentType switch
    {
        CoverViewContentType.CADDIE => [.. Caddies.Select(CreateCaddieCard).OfType<CoverViewData>()],
        CoverViewContentType.COURSE => [.. TeamMatches.TeamMatchAllBuffCoursesSet.Select(CreateCourseCard).OfType<CoverViewData>()],
        _ => [],
    });

    static CoverViewData? CreateCaddieCard(eCADDIE_TYPE caddie) =>
        CCaddieData.Instance.GetCaddie(caddie) is { } row && TeamMatches.GetSeasonCaddie() is { } seasonBonus
        ? new CoverViewData(ManagedUpdateAssetsManager.Instance.GetFullFilePath(row.cardimage), CTextData.GetText(row.name),
            eCHAR_TYPE.NONE, 100f * (caddie == seasonBonus.seasonCaddie ? seasonBonus.seasonBuff : seasonBonus.buff)) : null;

    static CoverViewData? CreateCourseCard(int course)
    {
        if (TeamMatchStages.FindStageOfCourse(course) is not { } stage) return null;
        TeamMatchBuffCourse? homeBonus = TeamMatches.GetTeamMatchBuffCourse((int)stage.mID);
        return new CoverViewData(PathData.IMAGE_COMMON_CARD_COURSE_PATH + stage.mCourseImage, TeamMatchStages.GetCourseName(stage),
            homeBonus?.GetGolfer(TeamMatches.Data.SeasonId) ?? eCHAR_TYPE.NONE, 100f * (homeBonus?.courseBuff ?? 0f));
    }
}

/// <summary>A card of the ring.</summary>
public sealed class UITeamMatchCoverViewCell : InfinityCell<UITeamMatchCoverViewController.CoverViewData>
{
    public Image m_cellImage;

    /// <summary>The golfer's face.</summary>
    public Image m_cellSubImage;
    public Q4Text m_cellTitle;
    public Q4Text m_cellDesc;

    protected override void Show(UITeamMatchCoverViewController.CoverViewData data)
    {
        UIUtil.ChangeSprite(data.Picture, m_cellImage);
        m_cellSubImage.Object.Active = data.HomeGolfer != eCHAR_TYPE.NONE;
        if (data.HomeGolfer != eCHAR_TYPE.NONE) UIUtil.ShowGolferIcon(data.HomeGolfer, m_cellSubImage);
        m_cellTitle.text = data.Title;
        m_cellDesc.text = data.BonusPercent > 0f ? CTextData.GetTextFormat("ADD_PERCENT", MathF.Round(data.BonusPercent, 1)) : "";
    }
}
