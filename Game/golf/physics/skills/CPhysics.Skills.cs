using System.Numerics;
using static Plumefrolic.BallMaths;

namespace Plumefrolic;

/// <content>The skills that affect the ball's path: which ones are active in this shot, and their common parts.</content>
public sealed partial class CPhysics
{
    public bool m_bIsSkillUse;
    public SKILL m_eNormalSkill = SKILL.COUNT;
    public SKILL m_eSpecialSkill = SKILL.COUNT;

    /// <summary>Which skills work on this shot.</summary>
    public readonly bool[] m_bPossessionSkills = new bool[(int)SKILL.COUNT];

    bool UsesSkill(SKILL skill) => m_bPossessionSkills[(int)skill];

    static bool IsSkill(SKILL skill) => skill is not (SKILL.NONE or SKILL.COUNT);

    void SetShotSkills(bool isUsed, SKILL normal, SKILL special)
    {
        m_bIsSkillUse = isUsed;
        (m_eNormalSkill, m_eSpecialSkill) = isUsed ? (normal, special) : (SKILL.COUNT, SKILL.COUNT);
        Array.Clear(m_bPossessionSkills);
        if (m_eNormalSkill != SKILL.COUNT) m_bPossessionSkills[(int)m_eNormalSkill] = true;
        if (m_eSpecialSkill != SKILL.COUNT) m_bPossessionSkills[(int)m_eSpecialSkill] = true;
    }

    /// <summary>Whether the ball hasn't touched anything yet.</summary>
    bool IsUntouched => marks.m_nBallTerrainBoundCount == 0 && marks.m_nBallObjectBoundCount == 0;

    /// <summary>The factor by which the golfer's abilities strengthen a skill.</summary>
    float GetAbilityFactor(eABILITY_EFFECT effect) => 1f + GetAbility(effect) * 0.01f;

    float GetAbility(eABILITY_EFFECT effect) => m_pPlayer?.GetBallAbility(effect) ?? 0f;

    BallControl ApplySkillControl(bool isSimulate, bool isFlat, float timesec)
    {
        float now = GetRunTime(isSimulate);
        if (HoverBeforeDive(now)) return BallControl.MovedBySkill;
        if (isFlat) return BallControl.Free;
        Vector3 from = ball.Position;
        bool isMoved = MoveThroughWormHole(now) || MoveThroughPortal(now) || !isSimulate && SpinInTornado(now, timesec);
        BallControl control = isMoved ? BallControl.MovedBySkill : MoveByCourseSkill(now, timesec);
        if (control == BallControl.MovedBySkill && UsesSkill(SKILL.BUBBLESHOT))
        {
            var carriedMove = new BallMove(from, ball.Position - from);
            CollideWithBubbleWall(ref carriedMove, now, isCarried: true); // the bubble bursts
        }
        return control;
    }

    /// <summary>Contacts with the bubble, the jelly and the whirlwind, on the ground and in the air.</summary>
    BallContact<OBJECTTYPE> CollideWithSkillObject(ref BallMove move, bool isSimulate)
    {
        if (!m_bIsSkillUse) return default;
        float now = GetRunTime(isSimulate);
        if (UsesSkill(SKILL.BUBBLESHOT) && CollideWithBubbleWall(ref move, now, IsCarried) is { Found: true } bubble) return bubble;
        if (UsesSkill(SKILL.JELLYSHOT) && CollideWithJelly(ref move, now) is { Found: true } jelly) return jelly;
        if (!isSimulate && UsesSkill(SKILL.TORNADO)) EnterTornado(ref move, now);
        return default;
    }

    /// <summary>A whole number below 100 that looks random, but is the same on every device: decimals of a coordinate.</summary>
    static int GetPseudoRandomPercent(float coordinate, float scale) => (int)(Fraction(MathF.Abs(coordinate) * scale) * 100f);
}
