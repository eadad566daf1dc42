using System.Numerics;
using static Plumefrolic.BallMaths;

namespace Plumefrolic;

/// <content>The bubble that keeps the ball where it lands, and the jelly that stops it.</content>
public sealed partial class CPhysics
{
    /// <summary>Set by the preview of the aim; zero if there is none.</summary>
    public Vector3 m_sBubblePosition;
    public Vector3 m_sJellyPosition;

    static bool IsSoft(OBJECTTYPE type) => type is OBJECTTYPE.OT_BUBBLE or OBJECTTYPE.OT_JELLYUP or OBJECTTYPE.OT_JELLYSIDE;

    /// <summary>The ball can enter the bubble, but not leave it, unless something carries it through.</summary>
    BallContact<OBJECTTYPE> CollideWithBubbleWall(ref BallMove move, float now, bool isCarried)
    {
        if (skillEvents.m_fBubbleEndTime > 0f || m_sBubblePosition == Vector3.Zero) return default;
        float from = Length(move.From - m_sBubblePosition), to = Length(move.To - m_sBubblePosition),
            radius = SkillTuning.BUBBLESHOT_RADIUS;
        if (from >= radius || to < radius) return default;
        skillEvents.m_fBubbleEndTime = now;
        if (isCarried)
        {
            SetSound("SE_Play_Ball_OnWater02", 1f);
            return default;
        }
        move.Shorten((radius - from) / (to - from));
        return new BallContact<OBJECTTYPE>(Unit(m_sBubblePosition - move.To), OBJECTTYPE.OT_BUBBLE);
    }

    BallContact<OBJECTTYPE> CollideWithJelly(ref BallMove move, float now)
    {
        if (skillEvents.m_fJellyUpBoundTime != 0f || skillEvents.m_fJellySideBoundTime != 0f || m_sJellyPosition == Vector3.Zero)
            return default;
        float radius = SkillTuning.JELLYSHOT_RADIUS, top = m_sJellyPosition.Y + SkillTuning.JELLYSHOT_HEIGHT;
        float from = DistanceXZ(move.From, m_sJellyPosition), to = DistanceXZ(move.To, m_sJellyPosition);
        if (to >= radius) return default;

        float topFraction = move.From.Y > top && move.To.Y <= top ? (move.From.Y - top) / (move.From.Y - move.To.Y) : 1f;
        float sideFraction = from > radius ? (from - radius) / (from - to) : 1f;
        if (move.From.Y + (move.To.Y - move.From.Y) * sideFraction > top) sideFraction = 1f;
        if (MathF.Min(topFraction, sideFraction) >= 1f) return default;

        move.Shorten(MathF.Min(topFraction, sideFraction));
        if (topFraction < sideFraction)
        {
            skillEvents.m_fJellyUpBoundTime = now - SkillTuning.JELLYSHOT_PREUPBOUNDTIME;
            return new BallContact<OBJECTTYPE>(Up, OBJECTTYPE.OT_JELLYUP);
        }
        skillEvents.m_fJellySideBoundTime = now;
        return new BallContact<OBJECTTYPE>(UnitXZ(move.To - m_sJellyPosition), OBJECTTYPE.OT_JELLYSIDE);
    }
}
