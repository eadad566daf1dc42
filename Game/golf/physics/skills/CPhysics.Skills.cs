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

    bool Has(SKILL skill) => m_bPossessionSkills[(int)skill];

    static bool IsSkill(SKILL skill) => skill is not (SKILL.NONE or SKILL.COUNT);

    void SetShotSkills(bool used, SKILL normal, SKILL special)
    {
        m_bIsSkillUse = used;
        (m_eNormalSkill, m_eSpecialSkill) = used ? (normal, special) : (SKILL.COUNT, SKILL.COUNT);
        Array.Clear(m_bPossessionSkills);
        if (m_eNormalSkill != SKILL.COUNT) m_bPossessionSkills[(int)m_eNormalSkill] = true;
        if (m_eSpecialSkill != SKILL.COUNT) m_bPossessionSkills[(int)m_eSpecialSkill] = true;
    }

    /// <summary>Whether the ball hasn't touched anything yet.</summary>
    bool Untouched => marks.m_nBallTerrainBoundCount == 0 && marks.m_nBallObjectBoundCount == 0;

    /// <summary>The factor by which the golfer's abilities strengthen a skill.</summary>
    float Boost(eABILITY_EFFECT effect) => 1f + GetAbility(effect) * 0.01f;

    float GetAbility(eABILITY_EFFECT effect) => m_pPlayer?.GetBallAbility(effect) ?? 0f;

    BallControl TakeControl(bool isSimulate, bool isFlat, float timesec)
    {
        float now = Now(isSimulate);
        if (HangsBeforeDive(now)) return BallControl.Held;
        if (isFlat) return BallControl.Free;
        Vector3 from = ball.Place;
        bool held = PassesWormHole(now) || PassesPortal(now) || !isSimulate && SpinsInTornado(now, timesec);
        BallControl control = held ? BallControl.Held : FollowCourseSkill(now, timesec);
        if (control == BallControl.Held && Has(SKILL.BUBBLESHOT))
        {
            var drawn = new BallMove(from, ball.Place - from);
            LeaveBubble(ref drawn, now, isCarried: true); // the bubble bursts
        }
        return control;
    }

    /// <summary>Contacts with the bubble, the jelly and the whirlwind, on the ground and in the air.</summary>
    BallContact<OBJECTTYPE> MeetSkillThing(ref BallMove move, bool isSimulate)
    {
        if (!m_bIsSkillUse) return default;
        float now = Now(isSimulate);
        if (Has(SKILL.BUBBLESHOT) && LeaveBubble(ref move, now, IsCarried) is { Found: true } bubble) return bubble;
        if (Has(SKILL.JELLYSHOT) && MeetJelly(ref move, now) is { Found: true } jelly) return jelly;
        if (!isSimulate && Has(SKILL.TORNADO)) EnterTornado(ref move, now);
        return default;
    }

    /// <summary>A whole number below 100 from the decimals of a coordinate, which is the same on every device.</summary>
    static int Draw(float coordinate, float scale) => (int)(Fraction(MathF.Abs(coordinate) * scale) * 100f);
}
