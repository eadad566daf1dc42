using System.Numerics;

namespace Plumefrolic;

/// <content>The places on a hole that affect the ball: the course skill, and portals.</content>
public sealed partial class CTerrain
{
    SceneObject? m_sCourseSkillObject;
    SceneObject? m_sCourseSkillTargetObject;

    public SceneObject? m_sPortalInObject { get; private set; }

    public SceneObject? m_sPortalOutObject { get; private set; }

    public bool HasCourseSkill => m_sCourseSkillObject != null;

    public Vector3 GetCourseSkillPos() => m_sCourseSkillObject?.Transform.Position ?? Vector3.Zero;

    /// <summary>The target's position on the ground.</summary>
    public Vector3 GetCourseSkillTargetPos() =>
        m_sCourseSkillTargetObject?.Transform.Position is { } target ? GetTerrainHeightPosition(target) : Vector3.Zero;

    public float GetCourseSkillTargetScale() => m_sCourseSkillTargetObject?.Transform.LocalScale.Length() ?? 0f;

    public bool IsCourseSkillArea(Vector3 ball)
    {
        if (m_nCourseSkillSetting == 0 || m_sCourseSkillObject == null) return false;
        Vector3 point = m_sCourseSkillObject.Transform.Position;
        return BallMaths.DistanceXZ(point, ball) < SkillTuning.COURSESKILL_RADIUS &&
            MathF.Abs(point.Y - ball.Y) < SkillTuning.COURSESKILL_HEIGHT;
    }

    void FindSkillObjects()
    {
        string course = mCurHole is { mSceneName.Length: >= 3 } hole ? hole.mSceneName[..3] : "";
        m_sCourseSkillObject = SceneObject.Find($"/unique_skill_{course}");
        m_sCourseSkillTargetObject = SceneObject.Find($"/unique_skill_{course}_target");
        m_sPortalInObject = Scenes.FindTagged(HoleScene.PortalIn).FirstOrDefault();
        m_sPortalOutObject = Scenes.FindTagged(HoleScene.PortalOut).FirstOrDefault();
    }
}
