using System.Collections;

namespace Plumefrolic;

/// <summary>Announces a new season, or the course of a match. The player can skip it.</summary>
public sealed class UITeamMatchDirectionPopup : UIPopupBase
{
    const float Duration = 2.6f;

    static readonly string[] Sounds = ["SE_UI_TeamRanking_entrance", "SE_UI_TeamRanking_course_SelectCom"];

    /// <summary>In the order of <see cref="eTEAMMATCH_DIRECTION"/>.</summary>
    public SceneObject[] m_directionObject;
    public Q4Text m_courseText;
    public Image m_courseImage;

    Action? m_endCallback;

    /// <param name="metadata">"type" is the kind of announcement, "stageNum" the stage, and "endCallback" is called at the end.</param>
    public override void OnEnter(Metadata? metadata)
    {
        var type = metadata.Get("type", eTEAMMATCH_DIRECTION.SEASON_OPEN);
        m_endCallback = metadata?.Get<Action>("endCallback");
        m_OpenSound = Sounds[(int)type];
        UIUtil.ShowOnly(m_directionObject, (int)type);
        if (CStageData.Instance.GetStage(metadata.Get("stageNum", 0u)) is { } stage)
        {
            m_courseText.text = CTextData.GetTextFormat("TEAM_RANKING_022", TeamMatchStages.GetCourseName(stage));
            UIUtil.ChangeSprite(PathData.IMAGE_STORY_PATH, $"{stage.mCourseImage}_LOADING", m_courseImage);
        }
        base.OnEnter(metadata);
        StartRoutine(ExitOnAnimationEnd());
    }

    IEnumerator ExitOnAnimationEnd()
    {
        yield return Wait.Seconds(Duration);
        OnClose();
    }

    public void OnClickSkip() => OnClose();

    /// <summary>Calls the callback once, however the window closes.</summary>
    public override void OnClose()
    {
        Action? callback = m_endCallback;
        m_endCallback = null;
        base.OnClose();
        callback?.Invoke();
    }
}
