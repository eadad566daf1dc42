using Situation = NetMessage.eCADDIE_ADVICE_SITUATION;

namespace Plumefrolic;

/// <content>
/// The caddie's comments on the player's own shots: while the golfer aims, while the ball flies and rolls, and on the result. It comments
/// on each situation once, only talks now and then while the golfer aims, and repeats a line only after all others that fit.
/// </content>
public sealed partial class CPet
{
    const double MINTIME_ADVICE_CHECK = 1.0;
    const double MINTIME_ADVICE_PLAY = 5.0;

    /// <summary>Seconds after the strike without a comment, because the golfer speaks first.</summary>
    const float SilenceAfterStrike = 1.6f;

    const float RestLeadTime = 0.1f;
    const float MaxRollHeight = 0.5f;

    readonly HashSet<Situation> commentedSituations = [];
    readonly HashSet<Situation> checkedSituations = [];
    readonly HashSet<CCaddieAdvice> usedLines = [];
    readonly HashSet<CCaddieAdvice> linesForShot = [];
    readonly List<CCaddieAdvice> fitting = [];
    double m_fPetAdviceLastPlayedTime;
    double lastAddressCheck;

    /// <summary>Tutorials can switch off the comments.</summary>
    public bool EnableAdvice { get; set; } = true;

    static UIPetInfo? Talk => UIWindowManager.Instance?.InGame?.GetGameUI<UIPetInfo>();

    /// <summary>Hides the last comment, which was about the previous shot.</summary>
    void HideComment()
    {
        if (m_CPlayer is { m_bMain: true }) Talk?.Hide();
    }

    void ResetAdvice()
    {
        commentedSituations.Clear();
        checkedSituations.Clear();
        linesForShot.Clear();
        m_fPetAdviceLastPlayedTime = lastAddressCheck = 0;
    }

    void UpdateAdvice()
    {
        if (!EnableAdvice || m_CPlayer is not { m_bMyPlayer: true, m_bMain: true } golfer) return;
        if (golfer.PlayerState == PLAYERSTATE.PS_AIM && RoundCamera.IsFixedCam && !CGauge.Instance.m_bGaugeRunState && !IsGreetingChance)
            CheckAdvice(GetAddressSituation(golfer));
        else if (golfer.PlayerState == PLAYERSTATE.PS_SHOT) CommentFlight(golfer, CPhysics.Instance);
    }

    /// <summary>Whether the caddie is still making its gesture for a putt for a good score, which advice would interrupt.</summary>
    bool IsGreetingChance => m_eCurAnimation is >= PETANIMATION.PA_CHANCE_EAGLE and <= PETANIMATION.PA_TRY_PAR && !IsFinished;

    /// <summary>
    /// Comments first on the strike, once the camera has left the golfer; then on the ground that the ball rolls on, and on the result. On
    /// a short shot, the strike is skipped if there is already something newer to say, because nobody could read both.
    /// </summary>
    void CommentFlight(CPlayer golfer, CPhysics physics)
    {
        if (m_fPetStateTime <= SilenceAfterStrike && CameraDirection.Instance?.GetImpactCameraPhase() is not > IMPACTCAMERAPHASE.HIT)
            return;
        bool isStrikeNew = checkedSituations.Add(Situation.SHOT_RESULT_CARRY);
        Situation situation = GetFlightSituation(golfer, physics);
        if ((situation == Situation.NULL || !CheckAdvice(situation)) && isStrikeNew) CheckAdvice(Situation.SHOT_RESULT_CARRY);
    }

    /// <summary>On the tee of its mission's hole, the caddie mentions the mission before anything else.</summary>
    Situation GetAddressSituation(CPlayer golfer)
    {
        bool hasMission = golfer.IsTShot() && golfer.GetHoleShotCount() <= 1 && CaddieMissionManager.Instance.IsCaddieMissionActive();
        return hasMission && !checkedSituations.Contains(Situation.SHOT_ADDRESS_MISSION) ? Situation.SHOT_ADDRESS_MISSION
            : Situation.SHOT_ADDRESS;
    }

    Situation GetFlightSituation(CPlayer golfer, CPhysics physics)
    {
        if (commentedSituations.Contains(Situation.BALL_RESULT_CUPIN_FAIL)) return Situation.NULL;
        bool isAboutToRest = physics.IsAboutToStop(RestLeadTime);
        if (isAboutToRest && !golfer.IsShotJudged) return Situation.NULL; // the known result is still that of the previous stroke
        if (isAboutToRest) return checkedSituations.Contains(Situation.BALL_RESULT) ? Situation.NULL : Situation.BALL_RESULT;
        if (IsRolling(golfer, physics))
        {
            if (checkedSituations.Contains(Situation.BALL_RESULT_CUPIN_FAIL))
                return commentedSituations.Contains(Situation.SHOT_RESULT_RUNOUT)
                    ? Situation.SHOT_RESULT_RUNOUT_GREENOUT : Situation.SHOT_RESULT_RUNOUT;
            return Situation.SHOT_RESULT_RUN;
        }
        bool isTakenOver = physics.m_fCourseSkillStartTime > 0f;
        return physics.HasHitSolidObject && !isTakenOver ? Situation.SHOT_OBJECT_COLLISION : Situation.NULL;
    }

    /// <summary>A putt rolls from the strike on. A ball in the cup no longer rolls.</summary>
    static bool IsRolling(CPlayer golfer, CPhysics physics) => (golfer.IsPutting() || physics.IsAfterFirstTerrainBound())
        && physics.GetCurTerrainType() != eTERRAIN_TYPE.HOLE && physics.GetCurBallPos().Y - physics.GetCurTerrainHeight() < MaxRollHeight;

    /// <summary>Makes a comment if there is one for this situation.</summary>
    public bool CheckAdvice(Situation situation)
    {
        if (m_CPlayer is not { m_bMyPlayer: true, m_bMain: true } golfer || IsDummy() || !IsDue(situation)) return false;
        if (GameEngine.m_nTestUIRemoveForMovie > 0) return false;
        var facts = new ShotFacts(golfer, m_ePetState);
        return Comment(situation, facts) || IsOpen(GetFallbackSituation(situation)) && Comment(GetFallbackSituation(situation), facts);
    }

    /// <summary>The situation to try next if no line fits.</summary>
    static Situation GetFallbackSituation(Situation situation) => situation switch
    {
        Situation.BALL_RESULT => Situation.BALL_RESULT_RUNOUT_GREEN,
        Situation.SHOT_RESULT_RUN => Situation.SHOT_RESULT_RUNOUT,
        _ => Situation.NULL,
    };

    bool IsOpen(Situation situation) => situation switch
    {
        Situation.BALL_RESULT_RUNOUT_GREEN => commentedSituations.Contains(Situation.SHOT_RESULT_RUNOUT)
            && !commentedSituations.Contains(Situation.SHOT_RESULT_RUNOUT_GREENOUT),
        Situation.SHOT_RESULT_RUNOUT => !commentedSituations.Contains(situation),
        _ => false,
    };

    /// <summary>
    /// The caddie only regrets a missed cup if it cheered the ball on before, and if it hasn't just praised where the ball lies.
    /// </summary>
    bool IsDue(Situation situation)
    {
        if (situation == Situation.BALL_RESULT_CUPIN_FAIL
            && (!commentedSituations.Contains(Situation.SHOT_RESULT_RUN) || commentedSituations.Contains(Situation.BALL_RESULT)))
        {
            checkedSituations.Add(situation);
            return false;
        }
        if (situation != Situation.SHOT_ADDRESS) return !commentedSituations.Contains(situation);
        double now = Clock.RealTime;
        if (now - lastAddressCheck < MINTIME_ADVICE_CHECK || now - m_fPetAdviceLastPlayedTime < MINTIME_ADVICE_PLAY) return false;
        lastAddressCheck = now;
        return true;
    }

    bool Comment(Situation situation, in ShotFacts facts)
    {
        checkedSituations.Add(situation);
        fitting.Clear();
        IReadOnlyList<CCaddieAdvice> lines = CCaddieData.Instance.GetCaddieAdviceList(situation) ?? [];
        for (int i = 0; i < lines.Count; i++)
            if (!linesForShot.Contains(lines[i]) && (facts.Satisfies(lines[i]) || IsLesson(lines[i]))) fitting.Add(lines[i]);
        if (fitting.Count == 0) return false;
        if (usedLines.IsSupersetOf(fitting)) usedLines.ExceptWith(fitting);
        fitting.RemoveAll(usedLines.Contains);
        Say(fitting[RandomSource.Shared.Range(0, fitting.Count)]);
        return true;
    }

    /// <summary>In the first tutorial, some lines fit every shot.</summary>
    static bool IsLesson(CCaddieAdvice line) =>
        line.condition_abobe_all == eCADDIE_ADVICE_CONDITION.PLAY_DOWNLOAD && Room.IsBuiltInTutorialMode;

    void Say(CCaddieAdvice line)
    {
        m_fPetAdviceLastPlayedTime = Clock.RealTime;
        commentedSituations.Add(line.situation);
        usedLines.Add(line);
        linesForShot.Add(line);
        bool isAiming = line.situation is Situation.SHOT_ADDRESS or Situation.SHOT_ADDRESS_MISSION;
        SetAimSubState(AIMSUBSTATE.ADVICE);
        if (!isAiming) SetHidden(false); // its portrait must show it, even if something on the course hides it
        if (line.animation != PETANIMATION.PA_COUNT)
            PlayAnimation(line.animation, crossfadetime: CrossFade, skipvoice: line.caddievoice.Length > 0);
        if (line.caddievoice.Length > 0) Speak(line.animation, line.caddievoice);
        if (line.expression != PETFACE.NONE) m_pFacialAnimationHelper?.Hold((int)line.expression);
        Talk?.ShowTalk(popup: !isAiming, line.textkey, missiontalk: line.situation == Situation.SHOT_ADDRESS_MISSION, line.textballoon);
        if (SoundManager.Instance is not { } sound) return;
        sound.StopGallery(0f); // ends the crowd's reaction to earlier events
        if (line.galleryvoice.Length > 0 && !Room.IsGameTipMode) sound.PlayGallery(line.galleryvoice, 1f);
    }
}
