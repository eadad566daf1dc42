namespace Plumefrolic;

/// <summary>A course takes the ball over: that is staged like a second strike, seen from the place itself.</summary>
/// <param name="Since">Seconds of the flight at which it began.</param>
/// <param name="FromPreset">Whether a prepared camera has begun the picture that is seen until it changes to that place.</param>
sealed record CourseTakeover(COURSE Course, float Since, CameraStand Stand, bool FromPreset = false)
{
    static SkillSetting Skills => SkillSetting.Instance;

    /// <summary>When the eye leaves the place of the skill.</summary>
    public float RiseTime => CPhysics.Instance.m_fCourseSkillStartTime + (Course == COURSE.LIONHILL
        ? Skills.COURSESKILL_LIONHILL_STARTDELAYTIME + Skills.COURSESKILL_LIONHILL_CAMERATIME
        : Skills.COURSESKILL_SKYCASTLE_RISEDELAYTIME + Skills.COURSESKILL_SKYCASTLE_RISETIME);

    /// <summary>When the lion's breath is felt; never elsewhere.</summary>
    public float RoarTime => Course == COURSE.LIONHILL
        ? CPhysics.Instance.m_fCourseSkillStartTime + Skills.COURSESKILL_LIONHILL_STARTDELAYTIME
            + Skills.COURSESKILL_LIONHILL_CAMERASHAKETIME
        : float.MaxValue;
}
