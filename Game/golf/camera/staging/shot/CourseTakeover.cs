namespace Plumefrolic;

/// <summary>A course that takes over the ball. The takeover is staged like a second strike, seen from the place where it happens.</summary>
/// <param name="StartTime">The time of the flight, in seconds, at which it began.</param>
/// <param name="FromPreset">Whether a preset camera started the view that is shown until the cut to the takeover.</param>
sealed record CourseTakeover(COURSE Course, float StartTime, CameraAnchor Anchor, bool FromPreset = false)
{
    /// <summary>When the camera leaves the place of the skill.</summary>
    public float LeaveTime => CPhysics.Instance.m_fCourseSkillStartTime + (Course == COURSE.LIONHILL
        ? SkillTuning.COURSESKILL_LIONHILL_STARTDELAYTIME + SkillTuning.COURSESKILL_LIONHILL_CAMERATIME
        : SkillTuning.COURSESKILL_SKYCASTLE_RISEDELAYTIME + SkillTuning.COURSESKILL_SKYCASTLE_RISETIME);

    /// <summary>When the lion's roar shakes the camera; never on other courses.</summary>
    public float RoarTime => Course == COURSE.LIONHILL
        ? CPhysics.Instance.m_fCourseSkillStartTime + SkillTuning.COURSESKILL_LIONHILL_STARTDELAYTIME
            + SkillTuning.COURSESKILL_LIONHILL_CAMERASHAKETIME
        : float.MaxValue;
}
